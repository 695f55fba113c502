using Quorvik.Core;

/// <summary>Will hold the dress-up competitions.</summary>
sealed class DressUpCompManager : SceneSingleton<DressUpCompManager>, ISingletonInitialiser<PlayerXPManager>
{
    public Task<bool> Initialise(PlayerXPManager playerXP) => Task.FromResult(true);
}
