namespace Quorvik.Core;

/// <summary>Where the studio's pages are, as "https://host". Links to a host that isn't given lead to the game's own pages.</summary>
public sealed record LinkConfig
{
    public string SupportHost { get; init; } = "";
    public string GamesHost { get; init; } = "";
    /// <summary>Where the game's own pages lie, and where those that players share.</summary>
    public string LinkHost { get; init; } = "";
    public string ShortLinkHost { get; init; } = "";
}
