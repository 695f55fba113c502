namespace Quorvik.Consent;

/// <summary>The content of a consent question.</summary>
public readonly record struct ConsentContext(string ConsentId, string LocalisedBodyText = "", string LocalisedButtonText = "",
    bool RequiresATT = false);

/// <summary>Shows a provider's question to the player.</summary>
public interface IConsentFlow
{
    Task<ConsentFlowResult> DoConsentFlow(ConsentContext context);
}

/// <summary>Opens links instead of the browser.</summary>
public interface IConsentLinkOpener
{
    void OpenURL(string url);
}
