namespace Quorvik.CloudSave;

/// <summary>A place where the cloud copy is kept.</summary>
public interface ICloudSavePlatform
{
    /// <summary>Raised with the game that the player continues with.</summary>
    event Action<CloudProfile>? OnCloudConflictResolved;
    bool IsResolvingConflict { get; }

    void Initialise();
    /// <summary>Checks the copy, and asks the player if it wasn't made on this machine.</summary>
    Task Load();
    /// <summary>Starts an upload and returns at once.</summary>
    void SaveCurrent();
    bool IsExecutingTasks();
    void DeleteAllSaves();
}
