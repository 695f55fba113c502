/// <summary>Requires riding a distance on a certain type of ground.</summary>
sealed class PlayerTaskRideInTerrainObjective : APlayerTaskRideObjective
{
    public const string TERRAIN_KEY = "terrain";

    GroundType m_requiredTerrainType;

    public override PlayerTaskType GetTaskType() => PlayerTaskType.RideInTerrain;

    public void SetRequiredTerrain(GroundType groundType) => SetJSONDataValue(TERRAIN_KEY, (int)(m_requiredTerrainType = groundType));

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        m_requiredTerrainType = (GroundType)GetJSONDataNumericValue(TERRAIN_KEY, (int)GroundType.None);
    }

    protected override bool DoesRideCount => HorseIsValidForTraitTask();
    protected override void Listen() => PlayerGameHorseController.OnDistanceTravelled += Measure;
    protected override void StopListening() => PlayerGameHorseController.OnDistanceTravelled -= Measure;

    void Measure(float metres)
    {
        var horse = MountHorseManager.Instance?.PlayerHorse.HorseController;
        if (horse?.CurrentGroundType == m_requiredTerrainType) IncrementProgress(metres);
    }
}
