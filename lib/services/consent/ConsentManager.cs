namespace Quorvik.Consent;

/// <summary>Will ask for the player's consent, and tells all who depend on it what it allows.</summary>
public static class ConsentManager
{
    public static event Action<ConsentProfile>? ConsentProfileUpdated;

    public static void RaiseConsentProfileUpdated(ConsentProfile profile) => ConsentProfileUpdated?.Invoke(profile);

    [AtStart]
    static void Reset() => ConsentProfileUpdated = null;
}
