using Quorvik.Core;

/// <summary>Will keep a second copy of the saved game.</summary>
sealed class HxVelqorBackupSaveManager : SimpleSingleton<HxVelqorBackupSaveManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>Somebody else has put a game for the player there.</summary>
    public bool ProfileCanBeRestored => false;
    /// <summary>False when there is nothing to be restored, or when it is damaged.</summary>
    public Task<bool> RestoreCloudBackup() => Task.FromResult(false);
}
