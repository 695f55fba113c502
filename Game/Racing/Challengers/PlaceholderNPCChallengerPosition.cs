/// <summary>Stands for a challenger on the map while no ride is loaded.</summary>
sealed class PlaceholderNPCChallengerPosition : Component, IStaticProximityObject, IMapProximityObject
{
    public NPCChallenger.NPCChallengerData? ChallengerData { get; private set; }
    public Vector3 WorldPosition => ChallengerData?.SpawnPoint is { } point && point ? point.WorldPosition : default;
    public MapIndicatorType IndicatorType => MapIndicatorType.NPCChallenger;

    public void AssignNPC(NPCChallenger.NPCChallengerData data)
    {
        ChallengerData = data;
        Enabled = true;
        ProximityManager.Instance.RegisterProximityObject(this);
    }

    public void UnassignNPC()
    {
        ChallengerData = null;
        Enabled = false;
        Leave();
    }

    protected override void OnDestroy() => Leave();

    void Leave()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }
}
