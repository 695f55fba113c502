using Quorvik.Localisation;
using Quorvik.UI;

namespace Quorvik.StandIns;

/// <summary>Shows the game's own text of a page that a studio would have on its website.</summary>
sealed class BrowserPage
{
    const float Width = 1240;
    const int TitleSize = 36, TextSize = 25;

    bool m_isLeft;

    /// <summary>Completes when the player has closed the page. Does nothing if a page is already open.</summary>
    public static Task Show(string path, CancellationToken stop = default)
    {
        if (SystemPage.Open.Contains(nameof(BrowserPage))) return Task.CompletedTask;
        var page = new BrowserPage();
        return SystemPage.Show(page.Build(path.Split('?')[0]), page.Leave, () => page.m_isLeft || stop.IsCancellationRequested);
    }

    static string Translate(string key) => LocalisationManager.Instance.Translate(key);

    void Leave() => m_isLeft = true;

    Box Build(string path)
    {
        string key = $"page.{path[(path.LastIndexOf('/') + 1)..]}";
        if (!LocalisationManager.Instance.TryTranslate(key, out _)) key = "page.missing";
        return SheetShapes.Page(nameof(BrowserPage), Width,
            SheetShapes.Localised(key, TitleSize, SheetShapes.Ink, FontStyle.Bold),
            SheetShapes.Localised(new($"{key}.text", App.DataFolder, App.PicturesFolder), TextSize, SheetShapes.Ink),
            new Box("Foot")
            {
                new Row { Padding = new(0, 10, 0, 0), Alignment = Align.Right },
                SheetButton.Build(Translate("platform.page_back"), isMain: true, Leave),
            });
    }
}
