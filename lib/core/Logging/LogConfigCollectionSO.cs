namespace Quorvik.Core.Logging;

/// <summary>What a game wants to hear of which category.</summary>
public sealed class LogConfigCollectionSO(params EngineLogConfig[] allConfigs)
{
    public IReadOnlyList<EngineLogConfig> AllConfigs => allConfigs;
}
