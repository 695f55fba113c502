namespace Quorvik.Consent;

/// <summary>Reads the player's consent under the privacy laws of the US states.</summary>
public abstract class APolicyIABGPP
{
    public virtual bool? GetConsentStatus(ConsentType type) => null;
    public virtual bool Contains(string key) => false;
    public virtual void PutString(string key, string value) { }
    public virtual string DebugOutput() => "";
}
