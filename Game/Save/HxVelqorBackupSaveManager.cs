using Quorvik.Core;

/// <summary>Will keep a second copy of the saved game.</summary>
sealed class HxVelqorBackupSaveManager : SimpleSingleton<HxVelqorBackupSaveManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
