namespace Quorvik.Backend;

/// <summary>Whether the player's answer is missing, on its way, or stored.</summary>
public enum ConsentStatus { NoneProvided, Pending, Provided }
/// <summary>The player's answer.</summary>
public enum ConsentAction { Rejected, OptIn, OptOut, None }
/// <summary>Whether the law requires a consent, or only a way to refuse.</summary>
public enum UserConsentActionType { UserMustOptIn, UserCanOptOut }
/// <summary>What the answer is about.</summary>
public enum ConsentAdsInteraction { None, SetConsent, SetDoNotSell, ShowIAPDisclosure }

/// <summary>Converts the backend's names for the values of these enums.</summary>
public static class ConsentHelpers
{
    public static bool TryParse(string? word, out ConsentStatus status) => Find(word, out status, ConsentStatus.NoneProvided,
        ("needed", ConsentStatus.NoneProvided), ("pending", ConsentStatus.Pending), ("completed", ConsentStatus.Provided));

    public static bool TryParse(string? word, out ConsentAction action) => Find(word, out action, ConsentAction.None,
        ("rejected", ConsentAction.Rejected), ("opt_in", ConsentAction.OptIn), ("opt_out", ConsentAction.OptOut));

    public static bool TryParse(string? word, out UserConsentActionType type) => Find(word, out type, UserConsentActionType.UserMustOptIn,
        ("opt_in", UserConsentActionType.UserMustOptIn), ("opt_out", UserConsentActionType.UserCanOptOut));

    public static bool TryParse(string? word, out ConsentAdsInteraction interaction) =>
        Find(word, out interaction, ConsentAdsInteraction.None,
        ("set_consent", ConsentAdsInteraction.SetConsent), ("set_do_not_sell", ConsentAdsInteraction.SetDoNotSell),
        ("show_iap_disclosure", ConsentAdsInteraction.ShowIAPDisclosure), ("none", ConsentAdsInteraction.None));

    public static string ToVelqorString(this ConsentAction action) => action switch
    {
        ConsentAction.Rejected => "rejected",
        ConsentAction.OptIn => "opt_in",
        ConsentAction.OptOut => "opt_out",
        ConsentAction.None => "none",
        _ => throw new FormatException($"[VELQOR CONSENT SERVICE] Action to string {action} not supported. Update service code."),
    };

    static bool Find<T>(string? word, out T value, T otherwise, params ReadOnlySpan<(string Word, T Value)> known)
    {
        foreach (var (one, meaning) in known)
            if (one == word)
            {
                value = meaning;
                return true;
            }
        value = otherwise;
        return false;
    }
}
