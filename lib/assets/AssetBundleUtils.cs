namespace Quorvik.Assets;

/// <summary>Names used for the bundles by stores and by the remote configuration.</summary>
public static class AssetBundleUtils
{
    /// <summary>The key in the remote configuration with the address of a server for bundles.</summary>
    public static string VelqorRemoteConfigName => $"RemoteBalancingData_{GetPlatformName()}";

    public static string GetPlatformName() => OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "osx" : "linux";

    /// <summary>The name of the asset pack with which a store delivers the bundle.</summary>
    public static string GetAssetPackNameForBundle(string assetBundleName) => assetBundleName.Replace('.', '_').Replace('-', '_');
}
