using Quorvik.Consent.Specs;
using Quorvik.StandIns;

namespace Quorvik.Consent.FormService;

/// <summary>Reads the answers from the consent-form service.</summary>
public sealed class PolicyIABGPP_FormService(IConsentFormService service) : APolicyIABGPP
{
    string Section => service.Values.Get(IABGPP.SectionKey);
    string Text => service.Values.Get(IABGPP.StringKey);

    public override bool? GetConsentStatus(ConsentType type) =>
        type == ConsentType.DoNotSell && Section is IABGPP.Sections.usnat1.Id or "-1" or ""
            ? IABGPP.Sections.usnat1.GetConsentStatus(type, Text)
            : null;

    public override bool Contains(string key) => service.Values.Contains(key);
    public override void PutString(string key, string value) => service.Values.Put(key, value);
    public override string DebugOutput() =>
        $"===IABGPP key/values===\n{IABGPP.SectionKey}: {Section}\n{IABGPP.StringKey}: {Text}";
}
