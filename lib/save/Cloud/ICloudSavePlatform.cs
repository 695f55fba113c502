namespace Quorvik.CloudSave;

/// <summary>A place where the copy is kept.</summary>
public interface ICloudSavePlatform
{
    /// <summary>Given the game that the player goes on with.</summary>
    event Action<CloudProfile>? OnCloudConflictResolved;
    bool IsResolvingConflict { get; }

    void Initialise();
    /// <summary>Looks at the copy, and asks the player if it isn't the one that was made here.</summary>
    Task Load();
    /// <summary>Returns at once; the copy follows.</summary>
    void SaveCurrent();
    bool IsExecutingTasks();
    void DeleteAllSaves();
}
