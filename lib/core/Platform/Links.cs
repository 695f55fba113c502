using System.Globalization;

namespace Quorvik.Core;

/// <summary>Where the studio's pages are; an address that the game has not been given leads nowhere.</summary>
public sealed record LinkConfig
{
    public Uri? Support { get; init; }
    public Uri? MoreGames { get; init; }
    /// <summary>Where the game's own pages lie, and where those that players share.</summary>
    public string LinkHost { get; init; } = "";
    public string ShortLinkHost { get; init; } = "";
}

/// <summary>Adds to what the support page is told.</summary>
public interface ISupportInfoProvider
{
    void AppendSupportArgs(IDictionary<string, string> arguments);
}

/// <summary>Addresses of pages outside the game.</summary>
public static class Links
{
    static readonly List<ISupportInfoProvider> s_supportInfoProviders = [];

    public static LinkConfig Config => ConfigManager.Instance.GetConfig<LinkConfig>() ?? new();

    public static void RegisterSupportInfoProvider(ISupportInfoProvider provider) => s_supportInfoProviders.Add(provider);

    /// <summary>Tells the page only what it needs to help; null when the game has no support page.</summary>
    public static Uri? CustomerSupport()
    {
        if (Config.Support is not { } page) return null;
        var arguments = new Dictionary<string, string>
        {
            ["os"] = Parameters.OS,
            ["osversion"] = Parameters.OsVersion,
            ["locale"] = Parameters.Locale,
            ["appname"] = Parameters.AppShortName,
            ["bundleversion"] = Parameters.AppVersion,
            ["datetime"] = DateTime.Now.ToString("dd-MM-yyyy HH:mm", CultureInfo.InvariantCulture),
        };
        foreach (var provider in s_supportInfoProviders) provider.AppendSupportArgs(arguments);
        return new($"{page}?{string.Join('&', arguments.Select(one => $"{one.Key}={Uri.EscapeDataString(one.Value)}"))}");
    }

    public static Uri? MoreGames() =>
        Config.MoreGames is { } site ? new(site, $"moregames/play?games={Parameters.AppShortName.ToLowerInvariant()}") : null;

    internal static bool IsKnownHost(string host) => host == Config.Support?.Host || host == Config.MoreGames?.Host;

    [AtStart]
    static void Reset() => s_supportInfoProviders.Clear();
}
