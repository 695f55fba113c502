using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Consent;

/// <summary>Writes the state of the player's consent to the log.</summary>
partial class ConsentManager
{
    public void OutputConsentReport()
    {
        if (MainProvider is not { } provider) return;
        string name = provider.GetType().Name;
        Log.Info(LogID.CONSENT, "{0}", $"""

            ===Quorvik Consent Report===
            MainProvider: {name[(name.LastIndexOf('_') + 1)..]} ({provider.PolicyType})
            NetworkState: {NetworkState.CurrentState}
            Build: {Parameters.AppShortName} {Parameters.AppVersion} ({Parameters.BuildNumber})
            Device: {Parameters.DeviceName} ({Parameters.OS} {Parameters.OsVersion})
            UDID: {Parameters.UDID}

            ===Privacy States===
            IsAgeRestrictedUser: {IsAgeRestrictedUser}
            IsIAPDisclosureEnabled: {IsIAPDisclosureEnabled}
            IsAdvertisingTrackingEnabled: {Parameters.IsAdvertisingTrackingEnabled}
            AdvertisingID: {AdvertisingIDProcessed} ({Parameters.AdvertisingIDType})
            ATT: {(ATTConsent.RequiresATT ? ATTConsent.GetCurrentAuthorisationStatus() : "n/a")}
            Qem PrivacyStatus: {AnalyticsUserStatus}

            ===GDPR (IABTCF)===
            PersonalisedAds: {StatusText(ConsentType.PersonalisedAds)}
            DataUsage: {StatusText(ConsentType.DataUsage)}
            AdsStorage: {StatusText(ConsentType.AdStorage)}

            ===US regulated states (IABGPP)===
            DoNotSell (do_not_sell): {StatusText(ConsentType.DoNotSell)}

            ===Links===
            PrivacyPolicy: {provider.PrivacyPolicyLink}
            ManageConsent: {WithoutQuery(provider.ManageConsentLink)}

            """);
        Log.Info(LogID.CONSENT, "{0}", $"\n{provider.DebugOutput()}\n");
    }

    /// <summary>Removes everything after the host, because it identifies the player.</summary>
    internal static string WithoutQuery(string link) =>
        Uri.TryCreate(link, UriKind.Absolute, out var page) ? page.GetLeftPart(UriPartial.Authority) + "/" : link.Split('?')[0];

    string StatusText(ConsentType type) => Utilities.NullableToString(GetConsentStatus(type));
}
