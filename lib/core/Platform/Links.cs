namespace Quorvik.Core;

/// <summary>Addresses of pages outside the game.</summary>
public static class Links
{
    static readonly List<ISupportInfoProvider> s_supportInfoProviders = [];

    public static LinkConfig Config => ConfigManager.Instance.GetConfig<LinkConfig>() ?? new();

    /// <summary>What a later one tells under the same name counts.</summary>
    public static void RegisterSupportInfoProvider(ISupportInfoProvider provider) => s_supportInfoProviders.Add(provider);

    /// <summary>Null when the game has no support page.</summary>
    public static Uri? CustomerSupport()
    {
        if (Config.Support is not { } page) return null;
        var arguments = new OrderedDictionary<string, string>();
        foreach (var provider in s_supportInfoProviders) provider.AppendSupportArgs(arguments);
        return new($"{page}?{string.Join('&', arguments.Select(one => $"{one.Key}={Uri.EscapeDataString(one.Value)}"))}");
    }

    public static Uri? MoreGames() =>
        Config.MoreGames is { } site ? new(site, $"moregames/play?games={Parameters.AppShortName.ToLowerInvariant()}") : null;

    /// <summary>One of the studio's own pages.</summary>
    internal static bool IsOurs(Uri page)
    {
        var config = Config;
        string?[] hosts = [config.Support?.Host, config.MoreGames?.Host, HostOf(config.LinkHost), HostOf(config.ShortLinkHost)];
        return page.Scheme == Uri.UriSchemeHttps && hosts.Contains(page.Host);
    }

    static string? HostOf(string address) => Uri.TryCreate(address, UriKind.Absolute, out var page) ? page.Host : null;

    [AtStart]
    static void Reset()
    {
        s_supportInfoProviders.Clear();
        s_supportInfoProviders.Add(new DefaultSupportInfoProvider());
    }
}
