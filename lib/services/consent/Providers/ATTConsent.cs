using Quorvik.Consent.FormService;
using Quorvik.Consent.Specs;
using Quorvik.Core.Logging;

namespace Quorvik.Consent;

/// <summary>
/// The permission for tracking that some phones ask for themselves. The desktop has no such question, so it is never granted.
/// </summary>
public static class ATTConsent
{
    static bool s_waitingOnStatusChange;

    public enum AuthorisationStatus { NotDetermined, Restricted, Denied, Authorized }

    public static bool RequiresATT { get; private set; }
    public static bool IsATTAvailable => false;
    public static bool IsOldOS { get; private set; }
    public static bool IsAuthorisationDetermined => true;
    public static bool IsAuthorised => false;

    public static string AdvertisingIDProcessed =>
        IsOldOS ? throw new InvalidOperationException("Prior iOS14.5 use ConsentManager::AdvertisingIDProcessed") : "null";

    public static void Initialise(string platform)
    {
        IsOldOS = RequiresATT = false;
        Log.Info(LogID.CONSENT, "[ATTConsentManager] [platform:{0} RequiresATT:{1}, IsOldOS:{2}]", platform, RequiresATT, IsOldOS);
    }

    public static AuthorisationStatus GetCurrentAuthorisationStatus() => AuthorisationStatus.Restricted;

    public static async Task<AuthorisationStatus> RequestAuthorisation()
    {
        var form = ConsentManager.Exists ? ConsentManager.Instance.GetConsentProvider<ConsentProvider_FormService>() : null;
        if (form is { PolicyType: not PolicyType.IABTCF, ConsentStatus: ConsentGatheringStatus.REQUIRED })
            await form.ShowNativeConsentForm();
        Log.Info(LogID.CONSENT, "System-ATT start");
        s_waitingOnStatusChange = true;
        await Loop.Delay(0.1, TimeKind.Real);
        OnAuthorizationCallback(AuthorisationStatus.Restricted);
        await Loop.Until(static () => !s_waitingOnStatusChange);
        Log.Info(LogID.CONSENT, "System-ATT end");
        return AuthorisationStatus.Restricted;
    }

    public static void OnAuthorizationCallback(AuthorisationStatus status)
    {
        Log.Info(LogID.CONSENT, "OnAuthorizationCallback {0}", status);
        s_waitingOnStatusChange = false;
    }

    [AtStart]
    static void Reset() => RequiresATT = IsOldOS = s_waitingOnStatusChange = false;
}
