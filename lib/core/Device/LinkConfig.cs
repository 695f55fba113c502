namespace Quorvik.Core;

/// <summary>The hosts of the studio's pages, such as "https://host". Links without a host lead to the game's own pages.</summary>
public sealed record LinkConfig
{
    public string SupportHost { get; init; } = "";
    public string GamesHost { get; init; } = "";
    /// <summary>The host of the game's own pages.</summary>
    public string LinkHost { get; init; } = "";
    /// <summary>The host of links that players share.</summary>
    public string ShortLinkHost { get; init; } = "";
}
