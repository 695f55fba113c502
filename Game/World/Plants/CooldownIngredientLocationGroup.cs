using Quorvik.Core.Logging;

/// <summary>All plants of a kind, which share an indicator on the maps.</summary>
sealed class CooldownIngredientLocationGroup : Component, IStaticProximityObject, IMapProximityObject
{
    public IReadOnlyList<CooldownIngredientLocation> CooldownLocations { get; init; } = [];

    public string ItemID { get; private set; } = "";
    public Vector3 WorldPosition => Transform.Position;
    public MapIndicatorType IndicatorType => MapIndicatorType.CooldownIngredient;

    /// <summary>In seconds since 1970; long.MaxValue if there are no plants.</summary>
    public long GetSoonestCooldownEndTime()
    {
        long soonest = long.MaxValue;
        foreach (var location in CooldownLocations)
            soonest = Math.Min(soonest, CooldownIngredientManager.Instance.GetCooldownEndTime(location.CooldownID));
        return soonest;
    }

    public int GetNumReadyToCollect()
    {
        int ready = 0;
        foreach (var location in CooldownLocations)
            if (CooldownIngredientManager.Instance.IsReady(location.CooldownID)) ready++;
        return ready;
    }

    protected override void OnStart()
    {
        ProximityManager.Instance.RegisterProximityObject(this);
        if (CooldownLocations.Count == 0)
            Log.Error(LogID.GAMEPLAY_SYSTEMS, "No CooldownIngredientLocations assigned to CooldownIngredientLocationGroup: {0}",
                Owner.Name);
        else ItemID = CooldownLocations[0].IngredientItemID;
        foreach (var location in CooldownLocations)
            if (location.IngredientItemID != ItemID)
                Log.Error(LogID.GAMEPLAY_SYSTEMS,
                    "CooldownIngredientLocationGroup '{0}' has multiple different IngredientItemIDs attached to it", Owner.Name);
    }

    protected override void OnDestroy()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }
}
