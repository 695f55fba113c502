using System.Globalization;

namespace Quorvik.Core;

/// <summary>Adds the game, the system and the time to links to the support page.</summary>
sealed class DefaultSupportInfoProvider : ISupportInfoProvider
{
    public void AppendSupportArgs(IDictionary<string, string> arguments)
    {
        arguments["os"] = Parameters.OS;
        arguments["osversion"] = Parameters.OsVersion;
        arguments["device"] = Parameters.DeviceName;
        arguments["locale"] = Parameters.Locale;
        arguments["appname"] = Parameters.AppShortName;
        arguments["bundleversion"] = Parameters.AppVersion;
        arguments["datetime"] = DateTime.Now.ToString("dd-MM-yyyy HH:mm", CultureInfo.InvariantCulture);
    }
}
