namespace Quorvik.Assets;

/// <summary>Names that others use for the game's bundles.</summary>
public static class AssetBundleUtils
{
    /// <summary>The entry of the remote configuration that may name a remote source of bundles.</summary>
    public static string VelqorRemoteConfigName => $"RemoteBalancingData_{GetPlatformName()}";

    public static string GetPlatformName() => OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "osx" : "linux";

    /// <summary>The pack in which a store delivers the bundle.</summary>
    public static string GetAssetPackNameForBundle(string assetBundleName) => assetBundleName.Replace('.', '_').Replace('-', '_');
}
