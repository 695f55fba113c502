using Quorvik.Core.Logging;

namespace Quorvik.Assets;

/// <summary>The log category of everything that loads bundles.</summary>
static class LogID
{
    public static readonly int ASSET_MANAGER = EngineLog.CreateCategory("AssetBundleManager");
}
