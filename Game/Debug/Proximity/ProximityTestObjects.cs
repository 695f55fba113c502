/// <summary>An object of the proximity test; a flag shows whether the observer is near.</summary>
abstract class ProximityTestObjectBase(SceneObject flag, SceneObject insideVisual, SceneObject outsideVisual) : Component, IProximityObject
{
    public float Radius { get; init; }

    public bool HasFlag => flag.Active;
    public void ShowFlag(bool show) => flag.Active = show;

    public void ShowInside(bool isInside)
    {
        insideVisual.Active = isInside;
        outsideVisual.Active = !isInside;
    }

    protected void HideBoth() => insideVisual.Active = outsideVisual.Active = false;
}

/// <summary>Moves to and fro.</summary>
sealed class ProximityTestObjectA(SceneObject flag, SceneObject insideVisual, SceneObject outsideVisual)
    : ProximityTestObjectBase(flag, insideVisual, outsideVisual), ITransformProximityObject
{
    const float Way = 2;
    static readonly Random s_random = new(2);

    Tween? m_tween;

    protected override void OnCreate()
    {
        var (lift, turn) = (s_random.NextSingle() * 2 - 1, s_random.NextSingle() * MathF.Tau);
        float flat = MathF.Sqrt(1 - lift * lift);
        var end = Transform.Position + new Vector3(flat * MathF.Cos(turn), lift, flat * MathF.Sin(turn)) * Way;
        m_tween = Tween.To(() => Transform.Position, place => Transform.Position = place, end, 1).Loops(-1, LoopKind.Yoyo);
    }

    protected override void OnEnable() => ProximityManager.Instance.RegisterProximityObject(this);

    protected override void OnDisable()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }

    protected override void OnDestroy() => m_tween?.Stop();
}

/// <summary>Doesn't move.</summary>
sealed class ProximityTestObjectB(SceneObject flag, SceneObject insideVisual, SceneObject outsideVisual)
    : ProximityTestObjectBase(flag, insideVisual, outsideVisual), IStaticProximityObject
{
    public Vector3 WorldPosition => Transform.Position;

    protected override void OnEnable() => ProximityManager.Instance.RegisterProximityObject(this);

    protected override void OnDisable()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }
}

/// <summary>Needs a line of sight to the observer. A pillar marks it while it is hidden.</summary>
sealed class ProximityTestObjectC(SceneObject flag, SceneObject visualRoot, SceneObject insideVisual, SceneObject outsideVisual,
    SceneObject pillarVisual) : ProximityTestObjectBase(flag, insideVisual, outsideVisual), ITransformProximityObject
{
    public ProximityVisibilityTest VisibilityTest => ProximityVisibilityTest.FrustumAndOcclusion;

    public void ShowVisibility(ProximityVisibilityState state)
    {
        visualRoot.Active = state != ProximityVisibilityState.Culled;
        pillarVisual.Active = state == ProximityVisibilityState.Occluded;
    }

    /// <summary>Nothing is shown until the first proximity event.</summary>
    protected override void OnCreate()
    {
        HideBoth();
        pillarVisual.Active = visualRoot.Active = false;
    }

    protected override void OnEnable() => ProximityManager.Instance.RegisterProximityObject(this);

    protected override void OnDisable()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }
}
