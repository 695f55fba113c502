using Quorvik.Core;

/// <summary>Will tell what a photo shows, for missions that ask for one.</summary>
sealed class PhotoObjectiveContextManager : SceneSingleton<PhotoObjectiveContextManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
