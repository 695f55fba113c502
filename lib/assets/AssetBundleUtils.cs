namespace Quorvik.Assets;

/// <summary>Names that depend on where the game runs.</summary>
public static class AssetBundleUtils
{
    /// <summary>The entry of the remote configuration that may name a remote source of bundles.</summary>
    public static string VelqorRemoteConfigName => $"RemoteBalancingData_{GetPlatformName()}";

    public static string GetPlatformName() => OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "osx" : "linux";
}
