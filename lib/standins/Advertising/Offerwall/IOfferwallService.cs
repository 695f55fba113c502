namespace Quorvik.StandIns;

/// <summary>
/// Shows offers with which players earn credits, and manages these credits. The game spends them and gives something in return. Results
/// are reported by events on the main thread.
/// </summary>
public interface IOfferwallService
{
    event Action? Connected;
    event Action<int, string>? ConnectFailed;
    event Action<int, string>? ConnectWarned;
    /// <summary>Raised with the name of the currency and the balance.</summary>
    event Action<string, int>? BalanceAnswered;
    event Action<string>? BalanceFailed;
    /// <summary>Raised with the name of the currency, the balance and the id of the claim.</summary>
    event Action<string, int, string>? SpendAnswered;
    /// <summary>Raised if nothing was spent for this claim.</summary>
    event Action<string, string>? SpendFailed;
    event Action<string, int>? AwardAnswered;
    event Action<string>? AwardFailed;
    /// <summary>Raised with the name of the currency and the amount earned.</summary>
    event Action<string, int>? CurrencyEarned;
    /// <summary>Raised with the name of the placement.</summary>
    event Action<string>? ContentReady;
    event Action<string>? ContentShown;
    event Action<string>? ContentDismissed;

    string Version { get; }
    bool IsConnected { get; }
    /// <summary>Whether offers are available on this platform.</summary>
    bool IsSupported { get; }
    string? UserId { get; set; }
    OfferwallPrivacy Privacy { get; }
    bool LogsOnlyErrors { get; set; }

    void Connect(string key);
    void AskBalance();
    /// <summary>Spends credits once per claim; a repeated call with the same id only reports the result again.</summary>
    void Spend(int amount, string claimId);
    IOfferwallPlacement MakePlacement(string name);
}

/// <summary>A place in the game where the offerwall can be opened.</summary>
public interface IOfferwallPlacement
{
    string Name { get; }
    bool IsContentReady { get; }
    void RequestContent();
    void ShowContent();
}

/// <summary>What the service may do with the player's data.</summary>
public sealed class OfferwallPrivacy
{
    public bool? IsBelowConsentAge { get; set; }
    public bool? HasConsent { get; set; }
    /// <summary>Four characters, as defined by the privacy standard of the United States.</summary>
    public string? UsPrivacy { get; set; }
}
