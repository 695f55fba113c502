namespace Quorvik.Consent;

/// <summary>Reads what a player allows under the laws of the American states.</summary>
public abstract class APolicyIABGPP
{
    public virtual bool? GetConsentStatus(ConsentType type) => null;
    public virtual bool Contains(string key) => false;
    public virtual void PutString(string key, string value) { }
    public virtual string DebugOutput() => "";
}
