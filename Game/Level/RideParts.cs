/// <summary>
/// What a ride is put together from. Each feature adds its systems, its displays, and whatever else it needs in the level.
/// </summary>
sealed class RideParts(Scene scene)
{
    readonly List<AGameplaySystem> m_systems = [];

    /// <summary>Holds what the player sees above the valley while he rides.</summary>
    public Box Hud { get; } = new("HUD", Pin.Fill());
    /// <summary>The places in it that are kept for certain displays.</summary>
    public HudPlaces Places { get; } = new();

    public void Add(SceneObject thing) => scene.Add(thing);

    public void AddScreen(HxWindow screen, params ReadOnlySpan<SceneObject> contents) => scene.AddScreen(screen, contents);

    public void Add(params ReadOnlySpan<AGameplaySystem> systems) => m_systems.AddRange(systems);

    /// <summary>All features have added their parts.</summary>
    public void Finish()
    {
        var owner = new SceneObject("Systems");
        foreach (var system in m_systems) owner.Add(system);
        owner.Add(new GameplaySystemsManager([.. m_systems]));
        scene.Add(owner);
    }
}
