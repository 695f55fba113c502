using Quorvik.Core;

/// <summary>Will bring copies of the saved game together; without a cloud there is never a conflict.</summary>
sealed class HxCloudSaveHelper : SimpleSingleton<HxCloudSaveHelper>
{
    public Task<bool> Initialise() => Task.FromResult(true);
    public Task<bool> CheckAndResolveConflict(bool useTreeFlow) => Task.FromResult(true);
}
