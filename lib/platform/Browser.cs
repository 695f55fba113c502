namespace Quorvik.Platform;

/// <summary>The way out of the game, into the player's browser.</summary>
public static class Browser
{
    /// <summary>
    /// For links that a player presses: also those from outside, as nothing but https is opened. One without a host leads to the
    /// game's own page of that path, such as "lunessa/terms".
    /// </summary>
    public static void Follow(string link)
    {
        if (Uri.TryCreate(link, UriKind.Absolute, out var page)) App.OpenLink(page);
        else BrowserPage.Show(link).Forget();
    }
}
