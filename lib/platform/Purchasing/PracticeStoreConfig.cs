namespace Quorvik.Platform;

/// <summary>Whose data format the practice store uses.</summary>
public enum StoreForm { GooglePlay, AppStore }

/// <summary>Set by the game.</summary>
public sealed record PracticeStoreConfig
{
    public StoreForm Form { get; init; }
}
