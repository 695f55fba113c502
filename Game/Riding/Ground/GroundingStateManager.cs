using Quorvik.Core;
using HorseMotion;
using Quorvik.Core.Logging;

/// <summary>Tells everybody who asks for it what he stands on, four times a second and not all at once; and what hooves strike.</summary>
sealed class GroundingStateManager : AGameplaySystem
{
    /// <summary>Metres within which a trail counts.</summary>
    const float NavMeshSampleRadius = 1;
    /// <summary>Metres above a hoof from which its ground is looked for, how far, and how deep water may be there.</summary>
    const float Above = 0.3f, Reach = 0.6f, Deepest = 2;

    static readonly uint s_waterLayer = Layers.Mask("Water"), s_footfallRaycastLayerMask = ~Layers.Mask("Horse", "Fence", "Water");

    readonly List<GroundingStateData> m_groundingStateDataList = [];
    readonly Collider[] m_water = new Collider[1];

    public static bool Exists => Single<GroundingStateManager>.Instance;
    public static GroundingStateManager Instance => Single<GroundingStateManager>.Instance
        ?? throw new InvalidOperationException("Nobody looks at the ground here.");

    public float UpdateInterval { get; init; } = 0.25f;
    /// <summary>Areas of the navigation mesh that are trails.</summary>
    public uint TrailAreaMask { get; init; }
    /// <summary>Metres from the player within which steps count.</summary>
    public float FootfallProximityRadius { get; init; } = 200;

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

    protected override void OnCreate() => Single<GroundingStateManager>.Set(this);

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.First;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.Init | GameplaySystemFlag.FixedUpdate;

    /// <summary>Horses may have been there first.</summary>
    public override Task SystemInit(IGameModeContext? mode)
    {
        var horses = new List<GameHorseController>();
        Scenes.FindAll(horses);
        foreach (var horse in horses)
            if (Find(horse) < 0) RegisterGroundingStateEntity(horse);
        ProximityManager.Instance.RegisterProximityListener<IFootfallProximityObject>(ProximityManager.Rider, OnFootfallObjectChanged,
            FootfallProximityRadius);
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
        if (!ProximityManager.Exists) return;
        ProximityManager.Instance.UnregisterProximityListener<IFootfallProximityObject>(ProximityManager.Rider, OnFootfallObjectChanged);
    }

    static void OnFootfallObjectChanged(IFootfallProximityObject one, ProximityState state) =>
        one.HoofStruck = state == ProximityState.IsInside ? OnHoofStruck : null;

    static void OnHoofStruck(IFootfallProximityObject one, Hoof hoof, Vector3 place)
    {
        if (!Physics.Find(new(place + new Vector3(0, Above, 0), -Vector3.UnitY, Reach, s_footfallRaycastLayerMask), out var hit)
            || hit.Collider == null) return;
        var ground = GroundTypes.Of(hit.Collider, hit.Point);
        // Water is thrown up from where it is still.
        if (Physics.Find(new(place + new Vector3(0, Deepest, 0), -Vector3.UnitY, Deepest, s_waterLayer, Triggers: true), out var water))
            (ground, hit) = (GroundType.Water, water);
        one.OnFootfallTriggered((int)hoof, ground, hit.Point);
    }

    int Find(IGroundingStateEntity entity)
    {
        for (int i = 0; i < m_groundingStateDataList.Count; i++)
            if (m_groundingStateDataList[i].Entity == entity) return i;
        return -1;
    }

    readonly record struct GroundingStateData(float UpdateTimeElapsed, IGroundingStateEntity Entity);
}
