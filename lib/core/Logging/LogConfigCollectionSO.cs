namespace Quorvik.Core.Logging;

/// <summary>The log settings of a game for each category.</summary>
public sealed class LogConfigCollectionSO(params EngineLogConfig[] allConfigs)
{
    public IReadOnlyList<EngineLogConfig> AllConfigs => allConfigs;
}
