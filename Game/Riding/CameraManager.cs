using Quorvik.Core;

/// <summary>Will know the cameras of the level by their tags.</summary>
sealed class CameraManager : SceneSingleton<CameraManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
