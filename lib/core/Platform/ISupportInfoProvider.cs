namespace Quorvik.Core;

/// <summary>Adds to what the support page is told.</summary>
public interface ISupportInfoProvider
{
    void AppendSupportArgs(IDictionary<string, string> arguments);
}
