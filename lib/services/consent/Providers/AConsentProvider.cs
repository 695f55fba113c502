using System.Globalization;
using Quorvik.Backend;
using Quorvik.Consent.Specs;
using Quorvik.Core;
using Quorvik.StandIns;

namespace Quorvik.Consent;

/// <summary>
/// Base class of the consent providers. A provider knows which question the player must answer, asks it, and remembers the answer.
/// </summary>
public abstract class AConsentProvider(IConsentFlow consentFlow, IConsentLinkOpener? consentLinkOpener)
{
    const long Nobody = -1;

    string m_platform = "other";

    /// <summary>True if this provider says that a regulation applies to the player.</summary>
    public bool IsObservingPolicyHere { get; protected set; }
    public PolicyType PolicyType { get; protected set; }
    public APolicyIABGPP? GPP { get; protected set; }
    public APolicyIABTCF? TCF { get; protected set; }
    /// <summary>Whether the last RequestLatestConsentInformation succeeded.</summary>
    public bool RequestResult { get; protected set; }

    public abstract ConsentGatheringStatus ConsentStatus { get; }

    public virtual string PrivacyPolicyLink => FixVelqorURL(Links.Join(Links.Config.LinkHost, "privacy"));
    public virtual string ManageConsentLink => ManageDataLink;

    /// <summary>The link contains the player's id, so that the page knows who is asking.</summary>
    public virtual string ManageDataLink
    {
        get
        {
            var arguments = new List<KeyValuePair<string, string>>
            {
                new("app", Parameters.AppShortName),
                new("platform", m_platform),
                new("advertisingid", ConsentManager.Exists && ConsentManager.Instance.IsInitialised
                    ? ConsentManager.Instance.AdvertisingIDProcessed : "null"),
            };
            if (ConsentManager.Exists && VelqorId > 0) arguments.Add(new("currentid", VelqorId.ToString(CultureInfo.InvariantCulture)));
            return FixVelqorURL(Links.Join(Links.Config.SupportHost, $"your-data?{Links.Query(arguments)}"));
        }
    }

    protected IConsentFlow ConsentFlow => consentFlow;
    protected IOnlineServiceManager? VelqorManager { get; private set; }
    protected string Platform => m_platform;
    protected long VelqorId { get; private set; } = Nobody;

    public virtual void OpenManageConsentLink() => Open(ManageConsentLink);
    public virtual void OpenPrivacyPolicyLink() => Open(PrivacyPolicyLink);
    public virtual void OpenManageDataLink() => Open(ManageDataLink);

    public virtual void Initialise(IOnlineServiceManager? velqorManager, string platform) =>
        (VelqorManager, m_platform) = (velqorManager, platform);

    public void SetVelqorId(long id) => VelqorId = id;

    /// <summary>Returns false if the information could not be fetched.</summary>
    public abstract Task<bool> RequestLatestConsentInformation();
    public abstract Task DoConsentFlow();
    public abstract Task ShowNativeConsentForm();
    /// <summary>Sends the player's answer to the service that stores it.</summary>
    public abstract void SendConsentStatus();
    /// <summary>Two values in the form "advertising~data", each "true", "false" or "none".</summary>
    public abstract string GetAnalyticsUserStatus();
    public abstract bool? GetConsentStatus(ConsentType type);
    public abstract string DebugOutput();

    /// <summary>With a test server in the settings, replaces the host by the matching test host of the support site.</summary>
    internal static string FixVelqorURL(string url)
    {
        string server = ConfigManager.Instance.GetConfig<ConnectionConfig>()?.ServerURL ?? "", host = Links.Config.SupportHost;
        string? twin = server.Contains("test") ? "-test" : server.Contains("staging") ? "-staging" : null;
        if (twin == null || host.Length == 0 || !url.StartsWith(host, StringComparison.Ordinal)) return url;
        int label = url.IndexOf("//", StringComparison.Ordinal) + 2, end = url.AsSpan(label).IndexOfAny('.', '/');
        return end < 0 ? url + twin : url.Insert(label + end, twin);
    }

    void Open(string link)
    {
        if (consentLinkOpener != null) consentLinkOpener.OpenURL(link);
        else Browser.Follow(link);
    }
}
