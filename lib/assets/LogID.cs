using Quorvik.Core.Logging;

namespace Quorvik.Assets;

/// <summary>The log category for bundles.</summary>
static class LogID
{
    public static readonly int ASSET_MANAGER = EngineLog.CreateCategory("AssetBundleManager");
}
