namespace Quorvik.Consent;

/// <summary>What a provider's question says.</summary>
public readonly record struct ConsentContext(string ConsentId, string LocalisedBodyText = "", string LocalisedButtonText = "",
    bool RequiresATT = false);

/// <summary>Shows a provider's question to the player.</summary>
public interface IConsentFlow
{
    Task<ConsentFlowResult> DoConsentFlow(ConsentContext context);
}

/// <summary>Opens links in place of the browser.</summary>
public interface IConsentLinkOpener
{
    void OpenURL(string url);
}
