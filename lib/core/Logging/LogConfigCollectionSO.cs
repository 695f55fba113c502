namespace Quorvik.Core.Logging;

/// <summary>What a game wants to hear of which category.</summary>
public sealed class LogConfigCollectionSO(params EngineLogConfig[] allConfigs)
{
    public IReadOnlyList<EngineLogConfig> AllConfigs => allConfigs;

    /// <summary>Counts whether the categories are there already or come later.</summary>
    public void Apply()
    {
        foreach (var config in allConfigs) Log.CreateOrGetCategoryWithLogger<EngineLogger>(config);
    }
}
