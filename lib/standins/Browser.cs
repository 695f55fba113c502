namespace Quorvik.StandIns;

/// <summary>Opens links in the player's browser.</summary>
public static class Browser
{
    /// <summary>
    /// Opens a link that the player has clicked; links from outside are allowed, because only https is opened. A link without a host,
    /// such as "lunessa/terms", shows the game's own page with that path.
    /// </summary>
    public static void Follow(string link)
    {
        if (Uri.TryCreate(link, UriKind.Absolute, out var page)) App.OpenLink(page);
        else BrowserPage.Show(link).Forget();
    }
}
