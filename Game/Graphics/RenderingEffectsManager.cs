using Quorvik.Core;

/// <summary>Will switch the effects that lie over the whole picture.</summary>
sealed class RenderingEffectsManager : SceneSingleton<RenderingEffectsManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
