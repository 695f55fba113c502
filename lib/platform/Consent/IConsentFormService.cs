namespace Quorvik.Platform;

/// <summary>
/// A service that knows which consent the law wants where the player is, asks for it by a form of its own, and keeps the answer in the
/// standards' words. Its statuses are numbers: 0 unknown, 1 not required, 2 required, 3 obtained.
/// </summary>
public interface IConsentFormService
{
    /// <summary>Of the last request.</summary>
    bool IsInitialised { get; }
    bool IsGdprApplicable { get; }
    bool IsFormAvailable { get; }
    IConsentValues Values { get; }

    /// <summary>Called with the new status whenever it changes.</summary>
    void OnStatusChanged(Action<int> changed);
    void RequestInformation(Action<int> completed);
    void ShowForm(Action closed);
    /// <summary>The same form, for a player who wants to answer again.</summary>
    void ShowPrivacyOptions();
    bool HasVendorConsent(int vendorId);
}

/// <summary>What the standards for consent store under names of their own, for everybody to read.</summary>
public interface IConsentValues
{
    void Load();
    bool Contains(string key);
    /// <summary>Empty for none.</summary>
    string Get(string key);
    void Put(string key, string value);
}
