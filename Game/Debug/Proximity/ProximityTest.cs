/// <summary>A test scene for proximity events: a box with objects, and an observer that reports which are near.</summary>
sealed class ProximityTest : Component
{
    static readonly Colour
        s_colourBase = new(0, 0, 1), s_colourA = new(0, 1, 0), s_colourB = new(1, 0.92156863f, 0.015686275f), s_colourC = new(1, 0, 0);

    readonly Random m_random = new(1);
    ProximityManager? m_proximityManager;

    public required ProximityTestInitialiser SingletonInitialiser { get; init; }
    public required VirtualCamera Camera { get; init; }
    public required Vector3 SpawnBounds { get; init; }
    public required Prefab ProximityTestObjectATemplate { get; init; }
    public required Prefab ProximityTestObjectBTemplate { get; init; }
    public required Prefab ProximityTestObjectCTemplate { get; init; }
    public int SpawnTestObjectACount { get; init; } = 20;
    public int SpawnTestObjectBCount { get; init; } = 500;
    public int SpawnTestObjectCCount { get; init; } = 20;
    public required Transform Origin { get; init; }
    public float RadiusA { get; init; } = 5;
    public float RadiusB { get; init; } = 10;
    public float RadiusC { get; init; } = 20;
    public float RadiusBase { get; init; } = 15;

    protected override void OnStart() => Begin().Forget();

    protected override void OnLateUpdate()
    {
        Wires.Box(Matrix4x4.Identity, Transform.Position, SpawnBounds, Colour.White);
        Wires.Ball(Origin.Position, RadiusBase, s_colourBase);
        Wires.Ball(Origin.Position, RadiusA, s_colourA);
        Wires.Ball(Origin.Position, RadiusB, s_colourB);
        Wires.Ball(Origin.Position, RadiusC, s_colourC);
    }

    protected override void OnDestroy()
    {
        if (!ProximityManager.Exists || m_proximityManager is not { } manager) return;
        manager.UnregisterVisibilityListener<ProximityTestObjectC>(ProximityManager.Rider, OnVisibility);
        manager.UnregisterProximityListener<ProximityTestObjectBase>(ProximityManager.Rider, OnNear);
        manager.UnregisterProximityListener<ProximityTestObjectA>(ProximityManager.Rider, OnDistance);
        manager.UnregisterProximityListener<ProximityTestObjectB>(ProximityManager.Rider, OnDistance);
        manager.UnregisterProximityListener<ProximityTestObjectC>(ProximityManager.Rider, OnDistance);
    }

    async Task Begin()
    {
        await SingletonInitialiser.Run();
        var manager = m_proximityManager = ProximityManager.Instance;
        manager.AddObserver(ProximityManager.Rider, ProximityObserver.DistanceType.Distance3D,
            ProximityVisibilityTest.FrustumAndOcclusion);
        manager.SetObserverTarget(ProximityManager.Rider, Origin, Camera);
        manager.RegisterVisibilityListener<ProximityTestObjectC>(ProximityManager.Rider, OnVisibility);
        manager.RegisterProximityListener<ProximityTestObjectBase>(ProximityManager.Rider, OnNear, RadiusBase);
        manager.RegisterProximityListener<ProximityTestObjectA>(ProximityManager.Rider, OnDistance, RadiusA);
        manager.RegisterProximityListener<ProximityTestObjectB>(ProximityManager.Rider, OnDistance, RadiusB);
        manager.RegisterProximityListener<ProximityTestObjectC>(ProximityManager.Rider, OnDistance, RadiusC);
        Spawn(ProximityTestObjectATemplate, SpawnTestObjectACount);
        Spawn(ProximityTestObjectBTemplate, SpawnTestObjectBCount);
        Spawn(ProximityTestObjectCTemplate, SpawnTestObjectCCount);
    }

    void Spawn(Prefab template, int count)
    {
        for (int i = 0; i < count; i++)
        {
            var share = new Vector3(m_random.NextSingle(), m_random.NextSingle(), m_random.NextSingle());
            template.Spawn(Vector3.Transform((share - new Vector3(0.5f)) * SpawnBounds, Transform.ToWorld), Quaternion.Identity);
        }
    }

    static void OnNear(ProximityTestObjectBase one, ProximityState state) => one.ShowFlag(state == ProximityState.IsInside);
    static void OnDistance(ProximityTestObjectBase one, ProximityState state) => one.ShowInside(state == ProximityState.IsInside);
    static void OnVisibility(ProximityTestObjectC one, ProximityVisibilityState state) => one.ShowVisibility(state);
}
