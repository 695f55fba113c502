using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Updates the type of ground below horses and other entities, four times per second for each, and detects when hooves touch the ground.
/// </summary>
sealed class GroundingStateManager : AGameplaySystem
{
    /// <summary>A trail within this distance in metres counts.</summary>
    const float NavMeshSampleRadius = 1;
    /// <summary>The animation value from which on the hoof counts as placed.</summary>
    const float FOOT_FALL_ON_VALUE = 0.99f;
    /// <summary>The greatest depth of water in metres in which a horse can stand.</summary>
    const float Deepest = 2;
    /// <summary>Shorter legs are ignored, because their direction can't be computed.</summary>
    const float Least = 1e-6f;

    static readonly uint s_waterLayer = Layers.Mask("Water"), s_footfallRaycastLayerMask = ~Layers.Mask("Horse", "Fence", "Water");

    readonly List<GroundingStateData> m_groundingStateDataList = [];
    readonly List<TrackedFootfallState> m_trackedFootfallState = [];
    readonly Collider[] m_water = new Collider[1];

    public static bool Exists => Single<GroundingStateManager>.Instance;
    public static GroundingStateManager Instance => Single<GroundingStateManager>.Instance
        ?? throw new InvalidOperationException("There is no GroundingStateManager in this scene.");

    public float UpdateInterval { get; init; } = 0.25f;
    /// <summary>The areas of the navigation mesh that are trails.</summary>
    public uint TrailAreaMask { get; init; }
    /// <summary>Steps are only detected within this distance from the player, in metres.</summary>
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
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) =>
        GameplaySystemFlag.Init | GameplaySystemFlag.FixedUpdate | GameplaySystemFlag.LateUpdate;

    /// <summary>Registers horses that were created before this system.</summary>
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

    /// <summary>Runs after the animation, so that the hooves are at their positions for this frame.</summary>
    public override void LateUpdateSystem()
    {
        for (int i = 0; i < m_trackedFootfallState.Count; i++)
        {
            var state = m_trackedFootfallState[i];
            // A horse isn't animated before its coat is ready.
            if (state.FootfallObject.Animator is not { IsOn: true } animator) continue;
            if (state.CachedFootTransforms == null)
                m_trackedFootfallState[i] = state = state with
                {
                    CachedKneeTransforms = Below(animator, state.FootfallObject, static setup => setup.KneeTransformPath),
                    CachedFootTransforms = Below(animator, state.FootfallObject, static setup => setup.FootTransformPath),
                };
            for (int foot = 0; foot < state.LastFootfallAnimationValues.Length; foot++) CheckFootfall(state, animator, foot);
        }
    }

    protected override void OnDestroy()
    {
        if (!ProximityManager.Exists) return;
        ProximityManager.Instance.UnregisterProximityListener<IFootfallProximityObject>(ProximityManager.Rider, OnFootfallObjectChanged);
    }

    void OnFootfallObjectChanged(IFootfallProximityObject one, ProximityState state)
    {
        if (state == ProximityState.IsInside)
        {
            // All hooves count as placed at first, because those of a standing horse would otherwise strike when it appears.
            m_trackedFootfallState.Add(new(one, null, null, [.. one.FootfallSetups.Select(static _ => FOOT_FALL_ON_VALUE)]));
            return;
        }
        int at = m_trackedFootfallState.FindIndex(tracked => tracked.FootfallObject == one);
        if (at < 0) return;
        m_trackedFootfallState[at] = m_trackedFootfallState[^1];
        m_trackedFootfallState.RemoveAt(m_trackedFootfallState.Count - 1);
    }

    static Transform?[] Below(Animator animator, IFootfallProximityObject one, Func<FootfallSetup, string> path) =>
        [.. one.FootfallSetups.Select(setup => animator.Transform.Find(path(setup)))];

    /// <summary>Raises the event if the hoof was placed since the last frame.</summary>
    static void CheckFootfall(in TrackedFootfallState state, Animator animator, int foot)
    {
        if (state.CachedFootTransforms![foot] is not { } hoof || state.CachedKneeTransforms![foot] is not { } knee) return;
        var setup = state.FootfallObject.FootfallSetups[foot];
        ref float last = ref state.LastFootfallAnimationValues[foot];
        float now = animator.Get(setup.AnimationParam);
        if (last < FOOT_FALL_ON_VALUE && now >= FOOT_FALL_ON_VALUE)
        {
            // The legs of invisible horses aren't animated in every frame, so their pose is updated here.
            animator.ShowLate();
            var leg = hoof.Position - knee.Position;
            float reach = setup.RaycastEndOffset - setup.RaycastStartOffset + leg.Length();
            if (leg.Length() < Least || reach < Least) return;
            Strike(state.FootfallObject, foot, hoof.Position, Vector3.Normalize(leg), setup.RaycastStartOffset, reach);
        }
        last = now;
    }

    static void Strike(IFootfallProximityObject one, int foot, Vector3 place, Vector3 way, float start, float reach)
    {
        if (!Physics.Find(new(place + way * start, way, reach, s_footfallRaycastLayerMask), out var hit) || hit.Collider == null) return;
        var ground = GroundTypes.Of(hit.Collider, hit.Point);
        // For water, the effect is played at the surface.
        if (HasWaterAbove(hit.Point, out var water)) (ground, hit) = (GroundType.Water, water);
        one.OnFootfallTriggered(foot, ground, hit.Point);
    }

    /// <summary>
    /// Returns whether the ground is below water at this position, which can be some metres above or below the ground, and the surface.
    /// </summary>
    public static bool FindWater(Vector3 place, out Vector3 surface)
    {
        surface = default;
        if (!Physics.Find(new(place + new Vector3(0, Deepest, 0), -Vector3.UnitY, Deepest * 2, s_footfallRaycastLayerMask), out var ground)
            || !HasWaterAbove(ground.Point, out var water)) return false;
        surface = water.Point;
        return true;
    }

    static bool HasWaterAbove(Vector3 ground, out Hit water) =>
        Physics.Find(new(ground + new Vector3(0, Deepest, 0), -Vector3.UnitY, Deepest, s_waterLayer, Triggers: true), out water);

    int Find(IGroundingStateEntity entity)
    {
        for (int i = 0; i < m_groundingStateDataList.Count; i++)
            if (m_groundingStateDataList[i].Entity == entity) return i;
        return -1;
    }

    readonly record struct GroundingStateData(float UpdateTimeElapsed, IGroundingStateEntity Entity);

    /// <summary>An entity near the player; its legs are searched when they are first needed.</summary>
    readonly record struct TrackedFootfallState(IFootfallProximityObject FootfallObject, Transform?[]? CachedKneeTransforms,
        Transform?[]? CachedFootTransforms, float[] LastFootfallAnimationValues);
}
