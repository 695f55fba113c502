using Quorvik.Core.Platform;

namespace Quorvik.Core;

/// <summary>Information about the machine and the game.</summary>
public static class Parameters
{
    public const string UnknownParamString = "unknown";
    public const int UnknownParamInt = 0;

    static ParametersPlatform? s_parameters;

    public static string OS => Platform.OS;
    public static string OsVersion => Platform.OsVersion;
    public static string DeviceName => Platform.DeviceName;
    public static string DeviceType => Platform.DeviceType;
    public static string Language => Platform.Language;
    public static string Locale => Platform.Locale;
    public static string LocaleTag => Platform.LocaleTag;
    public static string Carrier => Platform.Carrier;
    public static string BundleIdentifier => Platform.BundleIdentifier;
    public static string UDID => Platform.UDID;
    public static int SecurityScore => Platform.SecurityScore;
    public static string AdvertisingID => Platform.AdvertisingID;
    public static string AdvertisingIDType => Platform.AdvertisingIDType;
    public static bool IsAdvertisingTrackingEnabled => Platform.IsAdvertisingTrackingEnabled;
    public static string AppShortName => ProjectConfig.Instance.AppShortName;
    public static string AppVersion => ProjectConfig.Instance.BuildVersion;
    public static string BuildNumber => ProjectConfig.Instance.BuildNumber;

    static ParametersPlatform Platform => s_parameters ??= new();

    [AtStart]
    static void Reset() => s_parameters = null;
}
