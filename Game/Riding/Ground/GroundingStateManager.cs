using Quorvik.Core.Logging;

/// <summary>Tells everybody who asks for it what he stands on, four times a second and not all at once.</summary>
sealed class GroundingStateManager : AGameplaySystem
{
    /// <summary>Metres within which a trail counts.</summary>
    const float NavMeshSampleRadius = 1;

    static readonly uint s_waterLayer = Layers.Mask("Water");
    static GroundingStateManager? s_instance;

    readonly List<Entry> m_groundingStateDataList = [];
    readonly Collider[] m_water = new Collider[1];

    public static bool Exists => s_instance;
    public static GroundingStateManager Instance => s_instance ?? throw new InvalidOperationException("Nobody looks at the ground here.");

    public float UpdateInterval { get; init; } = 0.25f;
    /// <summary>Areas of the navigation mesh that are trails.</summary>
    public uint TrailAreaMask { get; init; }

    public void RegisterGroundingStateEntity(IGroundingStateEntity entity)
    {
        if (Find(entity) >= 0)
        {
            Log.Error(LogID.GAMEPLAY_SYSTEMS, "Cannot register grounding state for the same IGroundingStateEntity twice: {0}", entity);
            return;
        }
        m_groundingStateDataList.Add(new(new MinMax(0, UpdateInterval).Any(), entity));
        entity.CurrentGroundType = GetGroundType(entity.CharacterMotor);
    }

    public void UnregisterGroundingStateEntity(IGroundingStateEntity entity)
    {
        int at = Find(entity);
        if (at < 0) return;
        m_groundingStateDataList[at] = m_groundingStateDataList[^1];
        m_groundingStateDataList.RemoveAt(m_groundingStateDataList.Count - 1);
    }

    public GroundType GetGroundType(CapsuleMotor motor)
    {
        var (low, high) = motor.Ends;
        if (Physics.Touching(low, high, motor.Radius, s_waterLayer, m_water, triggers: true) > 0) return GroundType.Water;
        if (TrailAreaMask != 0 && NavMesh.Nearest(motor.Position, NavMeshSampleRadius, TrailAreaMask, out _)) return GroundType.Trail;
        if (motor.Ground.Collider is not { } ground) return GroundType.None;
        return ground is TerrainCollider ? GroundTypes.Of(ground, motor.Ground.Point) : GroundType.Default;
    }

    protected override void OnCreate() => s_instance = this;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.First;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.Init | GameplaySystemFlag.FixedUpdate;

    /// <summary>Horses may have been there first.</summary>
    public override Task SystemInit(IGameModeContext? mode)
    {
        var horses = new List<GameHorseController>();
        Scenes.FindAll(horses);
        foreach (var horse in horses)
            if (Find(horse) < 0) RegisterGroundingStateEntity(horse);
        return Task.CompletedTask;
    }

    public override void FixedUpdateSystem()
    {
        for (int i = 0; i < m_groundingStateDataList.Count; i++)
        {
            var (left, entity) = m_groundingStateDataList[i];
            left -= Clock.Step;
            if (left < 0)
            {
                left = UpdateInterval + left % UpdateInterval;
                entity.CurrentGroundType = GetGroundType(entity.CharacterMotor);
            }
            m_groundingStateDataList[i] = new(left, entity);
        }
    }

    protected override void OnDestroy()
    {
        if (s_instance == this) s_instance = null;
    }

    int Find(IGroundingStateEntity entity)
    {
        for (int i = 0; i < m_groundingStateDataList.Count; i++)
            if (m_groundingStateDataList[i].Entity == entity) return i;
        return -1;
    }

    readonly record struct Entry(float Left, IGroundingStateEntity Entity);
}
