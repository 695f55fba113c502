using Quorvik.Localisation;

namespace Quorvik.Platform;

/// <summary>The player's browser.</summary>
public static class Browser
{
    /// <summary>Addresses that nobody can ever own: pages that the studio has yet to put up.</summary>
    const string Nowhere = ".example";

    /// <summary>For links that a player presses. A page that there isn't yet is only named.</summary>
    public static void Follow(Uri page)
    {
        var notice = Open(page);
        if (page.Host.EndsWith(Nowhere, StringComparison.Ordinal)) SystemSheet.Ask(notice).Forget();
    }

    /// <summary>Returns what a sheet can say of it.</summary>
    internal static SystemNotice Open(Uri page)
    {
        bool exists = !page.Host.EndsWith(Nowhere, StringComparison.Ordinal);
        if (exists) App.OpenLink(page);
        var texts = LocalisationManager.Instance;
        return new(texts.Translate("platform.browser"), texts.Translate(exists ? "platform.page_open" : "platform.page_missing"),
            page.GetLeftPart(UriPartial.Path)) { Answers = [texts.Translate("BUTTON_CLOSE")] };
    }
}
