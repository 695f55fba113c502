public class FootfallTests
{
    [Theory]
    [InlineData("", "Default")]
    [InlineData("Wood", "Wood")]
    [InlineData("Wood", "Water", 0.1f)]
    public void Each_footfall_is_reported_once_and_a_hoof_that_already_stands_is_none(string surface, string expected, float water = 0)
    {
        using var app = new TestApp();
        var leg = new Leg();
        Scenes.Kept.Add(new SceneObject("Floor", new(0, -0.5f, 0)) { new BoxCollider { Size = new(9, 1, 9), Surface = surface } });
        if (water > 0) Scenes.Kept.Add(new SceneObject("Water", new(0, water - 0.5f, 0), layer: "Water")
        {
            new BoxCollider { Size = new(9, 1, 9), IsTrigger = true },
        });
        Scenes.Kept.Add(new SceneObject("Leg")
        {
            leg, leg.Animator, new SceneObject("Knee", new(0, 0.4f, 0)), new SceneObject("Foot", new(0, 0.1f, 0)),
        });
        Scenes.Kept.Add(new SceneObject("Manager") { new ProximityManager(), new GroundingStateManager().As(out var grounds) });
        ProximityManager.Instance.Initialise();
        ProximityManager.Instance.AddObserver(ProximityManager.Rider, ProximityObserver.DistanceType.Distance3D, default);
        ProximityManager.Instance.SetObserverTarget(ProximityManager.Rider, leg.Transform, null);
        ProximityManager.Instance.RegisterProximityObject(leg);
        App.Wait(grounds.SystemInit(null));
        App.Frame(10);

        // The horse appears, and already stands.
        leg.Animator.Enabled = false;
        grounds.LateUpdateSystem();
        leg.Animator.Enabled = true;
        foreach (float weight in (float[])[1, 0, 0.9f, 0.99f, 1, 1, 0.5f, 1])
        {
            leg.Animator.SetValue("Carries", weight);
            grounds.LateUpdateSystem();
        }
        Assert.Equal([(0, expected), (0, expected)], leg.Steps);
    }

    sealed class Leg : Component, IFootfallProximityObject
    {
        public Animator Animator { get; } = new();
        public FootfallSetup[] FootfallSetups { get; } =
        [
            new(new("Carries"), "Foot", "Knee", -0.3f, 0),
            // A leg of length zero never steps.
            new(new("Carries"), "Foot", "Foot", -0.3f, 1),
            new(new("Carries"), "Foot", "Nowhere", -0.3f, 0),
        ];
        public List<(int, string)> Steps { get; } = [];
        public float Radius => 0;
        public ProximityVisibilityTest VisibilityTest => default;

        public void OnFootfallTriggered(int footIndex, GroundType groundType, Vector3 hitPoint) => Steps.Add((footIndex, $"{groundType}"));
    }
}
