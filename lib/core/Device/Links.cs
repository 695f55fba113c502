namespace Quorvik.Core;

/// <summary>Builds links to web pages.</summary>
public static class Links
{
    static readonly List<ISupportInfoProvider> s_supportInfoProviders = [];

    public static LinkConfig Config => ConfigManager.Instance.GetConfig<LinkConfig>() ?? new();

    /// <summary>If several providers use the same name, the last one counts.</summary>
    public static void RegisterSupportInfoProvider(ISupportInfoProvider provider) => s_supportInfoProviders.Add(provider);

    /// <summary>Returns only the path if there is no host.</summary>
    public static string Join(string host, string path) => host.Length == 0 ? path : $"{host.TrimEnd('/')}/{path}";

    public static string CustomerSupport()
    {
        var arguments = new OrderedDictionary<string, string>();
        foreach (var provider in s_supportInfoProviders) provider.AppendSupportArgs(arguments);
        return Join(Config.SupportHost, $"support?{Query(arguments)}");
    }

    public static string MoreGames() => Join(Config.GamesHost, $"moregames/play?games={Parameters.AppShortName.ToLowerInvariant()}");

    /// <summary>Builds the query string of a link; special characters are escaped.</summary>
    public static string Query(IEnumerable<KeyValuePair<string, string>> arguments) =>
        string.Join('&', arguments.Select(static one => $"{one.Key}={Uri.EscapeDataString(one.Value)}"));

    /// <summary>Whether the page belongs to the studio.</summary>
    internal static bool IsOurs(Uri page)
    {
        var config = Config;
        string[] hosts = [config.SupportHost, config.GamesHost, config.LinkHost, config.ShortLinkHost];
        return page.Scheme == Uri.UriSchemeHttps && hosts.Any(host => HostOf(host) == page.Host);
    }

    static string? HostOf(string address) => Uri.TryCreate(address, UriKind.Absolute, out var page) ? page.Host : null;

    [AtStart]
    static void Reset()
    {
        s_supportInfoProviders.Clear();
        s_supportInfoProviders.Add(new DefaultSupportInfoProvider());
    }
}
