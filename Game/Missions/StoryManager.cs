using Quorvik.Core;

/// <summary>Will tell the story.</summary>
sealed class StoryManager : SceneSingleton<StoryManager>, ISingletonInitialiser<MissionTasksManager>
{
    public Task<bool> Initialise(MissionTasksManager missions) => Task.FromResult(true);
}
