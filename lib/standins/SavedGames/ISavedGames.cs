namespace Quorvik.StandIns;

/// <summary>
/// The saved games in a phone's game service. Every call ends within 10 seconds (if necessary with an error), on the main thread.
/// </summary>
public interface ISavedGames
{
    bool IsSignedIn { get; }
    /// <summary>Empty if the player is not signed in.</summary>
    string PlayerId { get; }

    /// <summary>Opens the newest version. If there are several, the caller chooses one. A new name creates an empty saved game.</summary>
    Task<SavedGameAnswer<SavedGameInfo>> Open(string name, ChooseSavedGame choose);
    Task<SavedGameAnswer<byte[]>> Read(SavedGameInfo game);
    /// <summary>Replaces an open saved game completely or not at all, and closes it.</summary>
    Task<SavedGameAnswer<SavedGameInfo>> Commit(SavedGameInfo game, SavedGameUpdate update, byte[] data);
    /// <summary>Lets the player choose a saved game from a list.</summary>
    Task<SavedGameAnswer<SavedGameInfo>> Select(string title, int mostShown, bool allowCreate, bool allowDelete);
    Task<SavedGameAnswer<IReadOnlyList<SavedGameInfo>>> FetchAll();
    Task Delete(SavedGameInfo game);
}

public enum SavedGameStatus { Success, NotSignedIn, NotFound, Failed, TimedOut }

/// <summary>The result of a call, with its value if it was successful.</summary>
public readonly record struct SavedGameAnswer<T>(SavedGameStatus Status, T? Value) where T : class
{
    public bool IsSuccessful => Status == SavedGameStatus.Success && Value != null;
}

/// <summary>Information about a saved game that is available without reading it.</summary>
public sealed record SavedGameInfo(string FileName)
{
    public bool IsOpen { get; init; }
    public string Description { get; init; } = "";
    public DateTime LastModified { get; init; }
    public TimeSpan PlayedTime { get; init; }
}

/// <param name="Cover">A picture as a PNG file.</param>
/// <param name="KeepsOld">Whether the previous version is kept as well.</param>
/// <summary>The information that is stored together with a saved game.</summary>
public sealed record SavedGameUpdate(string Description, TimeSpan PlayedTime, byte[] Cover, bool KeepsOld = false);

/// <summary>Chooses which of two versions is kept.</summary>
public delegate Task<SavedGameInfo> ChooseSavedGame(
    SavedGameInfo original, byte[] originalData, SavedGameInfo unmerged, byte[] unmergedData);
