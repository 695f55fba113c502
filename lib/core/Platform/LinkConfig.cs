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
