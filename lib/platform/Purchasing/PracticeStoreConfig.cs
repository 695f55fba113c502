namespace Quorvik.Platform;

/// <summary>Which of the two real stores the practice store resembles: their papers look different.</summary>
public enum StoreForm { GooglePlay, AppStore }

/// <summary>The game's choice.</summary>
public sealed record PracticeStoreConfig
{
    public StoreForm Form { get; init; }
}
