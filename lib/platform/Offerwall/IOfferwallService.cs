namespace Quorvik.Platform;

/// <summary>
/// Keeps a wall of offers and the credits that players earn there. The game asks it to take credits, and gives something for them. Answers
/// come as events, on the main thread.
/// </summary>
public interface IOfferwallService
{
    event Action? Connected;
    event Action<int, string>? ConnectFailed;
    event Action<int, string>? ConnectWarned;
    /// <summary>The name of the currency, and how much there is.</summary>
    event Action<string, int>? BalanceAnswered;
    event Action<string>? BalanceFailed;
    /// <summary>Also given the number of the claim.</summary>
    event Action<string, int, string>? SpendAnswered;
    /// <summary>Nothing was taken for this claim.</summary>
    event Action<string, string>? SpendFailed;
    event Action<string, int>? AwardAnswered;
    event Action<string>? AwardFailed;
    /// <summary>The name of the currency, and how much came in.</summary>
    event Action<string, int>? CurrencyEarned;
    /// <summary>Given the name of the placement.</summary>
    event Action<string>? ContentReady;
    event Action<string>? ContentShown;
    event Action<string>? ContentDismissed;

    string Version { get; }
    bool IsConnected { get; }
    /// <summary>There is a wall for this kind of machine.</summary>
    bool IsSupported { get; }
    string? UserId { get; set; }
    OfferwallPrivacy Privacy { get; }
    bool LogsOnlyErrors { get; set; }

    void Connect(string key);
    void AskBalance();
    /// <summary>Takes the credits once for each claim; asked again for the same one, it only answers again.</summary>
    void Spend(int amount, string claimId);
    IOfferwallPlacement MakePlacement(string name);
}

public interface IOfferwallPlacement
{
    string Name { get; }
    bool IsContentReady { get; }
    void RequestContent();
    void ShowContent();
}

/// <summary>What the service may do with what it knows.</summary>
public sealed class OfferwallPrivacy
{
    public bool? IsBelowConsentAge { get; set; }
    public bool? HasConsent { get; set; }
    /// <summary>Four letters, as the law on privacy in the United States has them.</summary>
    public string? UsPrivacy { get; set; }
}
