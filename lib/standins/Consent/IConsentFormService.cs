namespace Quorvik.StandIns;

/// <summary>
/// A service that knows which consent the law requires in the player's region, asks for it, and stores the answer in the standard format.
/// The statuses are 0 unknown, 1 not required, 2 required, 3 obtained.
/// </summary>
public interface IConsentFormService
{
    /// <summary>Whether the last request was successful.</summary>
    bool IsInitialised { get; }
    bool IsGdprApplicable { get; }
    bool IsFormAvailable { get; }
    IConsentValues Values { get; }

    /// <summary>The callback receives the new status whenever it changes.</summary>
    void OnStatusChanged(Action<int> changed);
    void RequestInformation(Action<int> completed);
    void ShowForm(Action closed);
    /// <summary>Shows the form again, so that the player can change the answer.</summary>
    void ShowPrivacyOptions();
    bool HasVendorConsent(int vendorId);
}

/// <summary>The values that the consent standards define, which other libraries may read.</summary>
public interface IConsentValues
{
    void Load();
    bool Contains(string key);
    /// <summary>Empty if there is no value.</summary>
    string Get(string key);
    void Put(string key, string value);
}
