using Quorvik.Core.Logging;

namespace Quorvik.Backend;

/// <summary>Asks the backend which consent the player has to give, and sends the answer.</summary>
public sealed class ConsentService : OnlineService
{
    public const string ConsentPlatformIdentifier = "android";

    /// <summary>The result of the last check; null if no consent is needed.</summary>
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
