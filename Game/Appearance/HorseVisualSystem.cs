using Quorvik.Core;

/// <summary>Will build horses as their records say.</summary>
sealed class HorseVisualSystem : SceneSingleton<HorseVisualSystem>, ISingletonInitialiser
{
    public HorseCoatIconTextureDatabase HorseCoatIconTextureDatabase { get; } = new();
    public HorseVisualIconDatabase HorseVisualIconDatabase { get; } = new();

    public Task<bool> Initialise() => Task.FromResult(true);
}
