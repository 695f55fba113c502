namespace Quorvik.Core.Logging;

/// <summary>Applies the game's own settings to the log categories, including those that are created later.</summary>
[Order(-31999)]
public sealed class AutoEngineLogInitializer : Component
{
    protected override void OnCreate()
    {
        if (ConfigManager.Instance.GetConfig<LogConfigCollectionSO>() is not { } collection) return;
        foreach (var config in collection.AllConfigs) Log.CreateOrGetCategoryWithLogger<EngineLogger>(config);
    }
}
