namespace Quorvik.Platform;

/// <summary>Where copies of saved games are kept.</summary>
public static class SavedGameServices
{
    /// <summary>A folder; tests put others in its place.</summary>
    public static ISavedGames Current { get; set; } = new PracticeSavedGames();

    [AtStart]
    static void Reset() => Current = new PracticeSavedGames();
}
