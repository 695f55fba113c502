using Quorvik.Core.Logging;

namespace Quorvik.Backend;

/// <summary>Asks which consent the player must give, and takes her answer there.</summary>
public sealed class ConsentService : OnlineService
{
    public const string ConsentPlatformIdentifier = "android";

    /// <summary>Of the last check; null for none.</summary>
    public Consent? CurrentConsent { get; private set; }

    protected override string ServiceURLName => "consent";
    protected override string ServiceVersionString => "v1";

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        CurrentConsent = null;
    }

    public async Task<Consent?> CheckConsentStatus(string consentPlatform = "")
    {
        var response = await Call(GetServiceURL("check"), Request.Options.RequireAuth, ("platform", Platform(consentPlatform)));
        return response?.Data is { } data ? CurrentConsent = Consent.Create(data) : null;
    }

    public async Task<bool> UpdateConsent(ConsentAction action, string consentPlatform = "")
    {
        if (action == ConsentAction.None)
        {
            Log.Error(LogID.VELQOR, "Consent updates must have a valid consent action. You can't say the user hasn't provided an action.");
            return false;
        }
        CurrentConsent?.UserAction = action;
        var response = await Call(GetServiceURL("update"), Request.Options.RequireAuth,
            ("platform", Platform(consentPlatform)), ("action", action.ToVelqorString()));
        return response is { IsSuccessful: true };
    }

    static string Platform(string platform) => platform.Length > 0 ? platform : ConsentPlatformIdentifier;
}
