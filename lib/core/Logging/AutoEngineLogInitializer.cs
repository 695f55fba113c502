namespace Quorvik.Core.Logging;

/// <summary>Gives the log categories the game's own settings, whether they are there already or come later.</summary>
[Order(-31999)]
public sealed class AutoEngineLogInitializer : Component
{
    protected override void OnCreate()
    {
        if (ConfigManager.Instance.GetConfig<LogConfigCollectionSO>() is not { } collection) return;
        foreach (var config in collection.AllConfigs) Log.CreateOrGetCategoryWithLogger<EngineLogger>(config);
    }
}
