namespace Quorvik.Platform;

/// <summary>
/// The saved games that a phone's game service keeps for the player. Every call ends within 10 seconds, if need be with a failure, and on
/// the main thread.
/// </summary>
public interface ISavedGames
{
    bool IsSignedIn { get; }
    /// <summary>Empty for nobody.</summary>
    string PlayerId { get; }

    /// <summary>The newest version of a game; when there are two, whoever opens it chooses. One that doesn't exist begins empty.</summary>
    Task<SavedGameAnswer<SavedGameInfo>> Open(string name, ChooseSavedGame choose);
    Task<SavedGameAnswer<byte[]>> Read(SavedGameInfo game);
    /// <summary>Replaces all of an open game, or nothing; it is closed afterwards.</summary>
    Task<SavedGameAnswer<SavedGameInfo>> Commit(SavedGameInfo game, SavedGameUpdate update, byte[] data);
    /// <summary>Lets the player choose one from a list.</summary>
    Task<SavedGameAnswer<SavedGameInfo>> Select(string title, int mostShown, bool allowCreate, bool allowDelete);
    Task<SavedGameAnswer<IReadOnlyList<SavedGameInfo>>> FetchAll();
    Task Delete(SavedGameInfo game);
}

public enum SavedGameStatus { Success, NotSignedIn, NotFound, Failed, TimedOut }

public readonly record struct SavedGameAnswer<T>(SavedGameStatus Status, T? Value) where T : class
{
    public bool IsSuccessful => Status == SavedGameStatus.Success && Value != null;
}

/// <summary>What is known of a saved game without reading it.</summary>
public sealed record SavedGameInfo(string FileName)
{
    public bool IsOpen { get; init; }
    public string Description { get; init; } = "";
    public DateTime LastModified { get; init; }
    public TimeSpan PlayedTime { get; init; }
}

/// <param name="Cover">A picture, as a PNG file.</param>
/// <param name="KeepsOld">What it replaces stays beside it.</param>
public sealed record SavedGameUpdate(string Description, TimeSpan PlayedTime, byte[] Cover, bool KeepsOld = false);

/// <summary>Chooses which of two versions of a game is kept.</summary>
public delegate Task<SavedGameInfo> ChooseSavedGame(
    SavedGameInfo original, byte[] originalData, SavedGameInfo unmerged, byte[] unmergedData);
