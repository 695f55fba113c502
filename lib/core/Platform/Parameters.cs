using System.Runtime.InteropServices;

namespace Quorvik.Core;

/// <summary>What the game may know of the machine and of itself; nothing here tells one player from another.</summary>
public static class Parameters
{
    public const string UnknownParamString = "unknown";

    public static string OS { get; } =
        OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "macos" : OperatingSystem.IsLinux()
            ? "linux" : UnknownParamString;

    public static string OsVersion => Environment.OSVersion.Version.ToString();
    public static string DeviceName => $"{RuntimeInformation.OSArchitecture}";
    public static string DeviceType => "desktop";
    /// <summary>"en".</summary>
    public static string Language => LocaleTag.Split('-')[0];
    /// <summary>"en_GB".</summary>
    public static string Locale => LocaleTag.Replace('-', '_');
    /// <summary>"en-GB".</summary>
    public static string LocaleTag => App.Language;
    public static string AppShortName => ProjectConfig.Instance.AppShortName;
    public static string AppVersion => ProjectConfig.Instance.BuildVersion;
    public static string BuildNumber => ProjectConfig.Instance.BuildNumber;
}
