using Quorvik.Localisation;
using Quorvik.UI;

namespace Quorvik.Platform;

/// <summary>The question of the practice consent form. The buttons for yes and no look the same.</summary>
static class ConsentFormPage
{
    public const string Name = "PracticeConsentForm";
    const float Width = 900, ButtonHeight = 72;
    const int TitleSize = 34, TextSize = 25, SmallSize = 20;

    /// <param name="before">The player's previous answer.</param>
    /// <param name="mayLeave">Whether the player may close the form without an answer; then the result is null.</param>
    public static async Task<bool?> Ask(bool asksAboutSale, bool? before, bool mayLeave)
    {
        if (SystemPage.Open.Contains(Name)) return null;
        bool? answer = null;
        bool isDone = false;
        string kind = asksAboutSale ? "sale" : "data";
        var answers = new Box("Answers")
        {
            new Row { Padding = new(0, 12, 0, 0), Spacing = 20, Expands = Axis.Width },
            Button("Refuse", "platform.consent.refuse", false), Button("Accept", "platform.consent.accept", true),
        };
        var rows = new List<Box>
        {
            SheetShapes.Localised("platform.consent", SmallSize, SheetShapes.Faint),
            SheetShapes.Localised($"platform.consent.{kind}", TitleSize, SheetShapes.Ink, FontStyle.Bold),
            SheetShapes.Localised($"platform.consent.{kind}.text", TextSize, SheetShapes.Ink),
        };
        if (before is { } said)
            rows.Add(SheetShapes.Localised(said ? "platform.consent.was_yes" : "platform.consent.was_no", TextSize, SheetShapes.Faint));
        var page = SheetShapes.Page(Name, Width, [.. rows, answers]);
        await SystemPage.Show(page, () => isDone |= mayLeave, () => isDone);
        return answer;

        Box Button(string name, string key, bool gives)
        {
            var button = SheetButton.Build(Translate(key), isMain: true, () =>
            {
                if (!isDone) (answer, isDone) = (gives, true);
            }, new(Width / 2 - 60, ButtonHeight));
            button.Name = name;
            return button;
        }
    }

    static string Translate(string key) => LocalisationManager.Instance.Translate(key);
}
