/// <summary>Collects the parts of a ride. Each feature adds its systems, its HUD elements and its objects in the level.</summary>
sealed class RideParts(Scene scene)
{
    readonly List<AGameplaySystem> m_systems = [];

    /// <summary>The root of the HUD.</summary>
    public Box Hud { get; } = new("HUD", Pin.Fill());
    /// <summary>Reserved positions in the HUD.</summary>
    public HudPlaces Places { get; } = new();

    public void Add(SceneObject thing) => scene.Add(thing);

    public void AddScreen(HxWindow screen, params ReadOnlySpan<SceneObject> contents) => scene.AddScreen(screen, contents);

    public void Add(params ReadOnlySpan<AGameplaySystem> systems) => m_systems.AddRange(systems);

    /// <summary>Called when all features have added their parts.</summary>
    public void Finish()
    {
        var owner = new SceneObject("Systems");
        foreach (var system in m_systems) owner.Add(system);
        owner.Add(new GameplaySystemsManager([.. m_systems]));
        scene.Add(owner);
    }
}
