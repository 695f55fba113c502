using Quorvik.Core;

public class SingletonTests
{
    sealed class Placed : SceneSingleton<Placed>;
    sealed class Found : Singleton<Found>;
    sealed class Plain : SimpleSingleton<Plain>
    {
        public bool IsDisposed;
        public override void Dispose()
        {
            IsDisposed = true;
            base.Dispose();
        }
    }

    [Scene("Managers")]
    static void Managers(Scene scene) => scene.Add(new SceneObject("Managers") { new SceneObject("One") { new Found() } });

    [Fact]
    public void A_manager_that_belongs_to_a_scene_is_never_created_automatically()
    {
        using var app = new TestApp();
        Assert.False(Placed.Exists);
        Assert.Equal("Creating Singleton: Placed these should be instantiated in the scene not at runtime",
            Assert.Throws<AccessViolationException>(() => Placed.Instance).Message);
        Scenes.Active.Add(new SceneObject("Manager") { new Placed().As(out var manager) });
        Assert.Same(manager, Placed.Instance);
        manager.Owner.Destroy();
        App.Frame();
        Assert.False(Placed.Exists);
    }

    [Fact]
    public void A_second_instance_of_a_manager_is_destroyed()
    {
        using var app = new TestApp();
        var first = Found.Instance;
        Assert.Equal("Found", first.Owner.Name);
        var second = new Found();
        Scenes.Active.Add(new SceneObject("Second") { second });
        App.Frame();
        Assert.False(second);
        Assert.Same(first, Found.Instance);
        Assert.Contains("Very strange!", Assert.Single(app.Lines).Text);
    }

    [Fact]
    public void A_persistent_manager_remains_when_its_scene_ends()
    {
        using var app = new TestApp();
        App.Wait(Scenes.Load("Managers"));
        var manager = Found.Instance;
        App.Wait(Scenes.Unload(Scenes.Find("Managers")!));
        App.Frame();
        Assert.Same(manager, Found.Instance);
        Assert.True(manager.IsOn);
    }

    [Fact]
    public void A_restart_disposes_managers_that_are_plain_objects()
    {
        using var app = new TestApp();
        var first = Plain.Instance;
        Assert.Same(first, Plain.Instance);
        Assert.Throws<InvalidOperationException>(() => new Plain());
        SimpleSingletons.DestroyAll();
        Assert.True(first.IsDisposed);
        Assert.NotSame(first, Plain.Instance);
    }
}
