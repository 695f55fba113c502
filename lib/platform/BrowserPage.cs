using Quorvik.Localisation;
using Quorvik.UI;
using Quorvik.Windows;

namespace Quorvik.Platform;

/// <summary>Stands in for the browser: the game's own text of a page that the studio would have outside.</summary>
sealed class BrowserPage
{
    const float Width = 1240;
    const int TitleSize = 36, TextSize = 25, SmallSize = 20;

    static readonly Colour s_desk = Colour.Hex(0xD5D9E0), s_bar = Colour.Hex(0xE4E7EC);

    bool m_isLeft;

    /// <summary>Ends when the player is back. A second press shows nothing twice.</summary>
    public static Task Show(string path, CancellationToken stop = default)
    {
        if (SystemPage.Open.Contains(nameof(BrowserPage))) return Task.CompletedTask;
        var page = new BrowserPage();
        return SystemPage.Show(page.Build(path.Split('?')[0]), page.Leave, () => page.m_isLeft || stop.IsCancellationRequested);
    }

    static string Say(string key, params object[] values) => LocalisationManager.Instance.TranslateWithParameter(key, values);

    void Leave() => m_isLeft = true;

    Box Build(string path)
    {
        string key = $"page.{path[(path.LastIndexOf('/') + 1)..]}";
        if (!LocalisationManager.Instance.TryTranslate(key, out _)) key = "page.missing";
        return new(nameof(BrowserPage))
        {
            new Canvas { Layer = SystemPage.Layer },
            new CanvasGroup(),
            new WindowTransitionFadeEnter { Duration = 0.15f },
            new WindowTransitionFadeExit { Duration = 0.15f },
            new Image { Colour = s_desk },
            new Box("Card", Pin.At(Align.Centre, Width, 0))
            {
                SheetShapes.Plate(Colour.White),
                new SizeFitter { Fits = Axis.Height },
                new Column { Padding = 40, Spacing = 20, Expands = Axis.Width },
                SheetShapes.Write(Say("platform.page"), SmallSize, SheetShapes.Faint),
                new Box("Address")
                {
                    SheetShapes.Plate(s_bar), new Column { Padding = new(20, 8) },
                    SheetShapes.Write(path, SmallSize, SheetShapes.Faint),
                },
                SheetShapes.Write(Say(key), TitleSize, SheetShapes.Ink, FontStyle.Bold),
                SheetShapes.Write(Say($"{key}.text", App.DataFolder, App.PicturesFolder), TextSize, SheetShapes.Ink),
                new Box("Foot")
                {
                    new Row { Padding = new(0, 10, 0, 0), Alignment = Align.Right },
                    SheetButton.Build(Say("platform.page_back"), isMain: true, Leave),
                },
            },
        };
    }
}
