using Quorvik.Core.Logging;

namespace Quorvik.Core;

/// <summary>Shows the studio's own pages in the player's browser, and no others.</summary>
public static class WebView
{
    /// <summary>False for a page that is not the studio's.</summary>
    public static bool Load(Uri page)
    {
        bool isOurs = page.Scheme == Uri.UriSchemeHttps && Links.IsKnownHost(page.Host);
        if (isOurs) App.OpenLink(page);
        else Log.Warning(LogID.PLATFORM, "Not opened, because it is none of our pages: {0}", page);
        return isOurs;
    }
}
