namespace Quorvik.Core;

/// <summary>Adds arguments to links to the support page.</summary>
public interface ISupportInfoProvider
{
    void AppendSupportArgs(IDictionary<string, string> arguments);
}
