namespace Game;

/// <summary>The building blocks of screens and popups.</summary>
static class GalleryKit
{
    public static IEnumerable<Box> All()
    {
        var counted = Ui.Progress(12, 40, out var bar);
        int have = 12;
        return
        [
            Entry.Of(Popup(), 420),
            Entry.Of(Ui.Tabs(["core.rarity.1", "core.rarity.3", "core.rarity.5"], 0, static _ => { })),
            Entry.Of(Ui.Card("Card", static () => { }, Ui.Portrait("horse-head", 120),
                Ui.Heading("Hazel", TextSize.Heading), Ui.Text("Bond 4"))),
            Entry.Of(new Box("Prices")
            {
                new Row { Spacing = Gap.Roomy },
                Ui.Price(new(1200, CurrencyType.Soft)), Ui.Price(new(40, CurrencyType.Premium)), Ui.Price(new(IsFree: true)),
            }),
            Entry.Of(Ui.ScrollColumn(240, Enumerable.Range(1, 12).Select(number => Ui.Button($"Horse {number}", static () => { }))), 240),
            Entry.Of(Ui.Empty("horse", "core.rarity.2", "core.leave.subtitle", Ui.Button("BUTTON_OK", static () => { }))),
            Entry.Of(counted, code: "Ui.Progress(12, 40, out var bar);\nbar.Show(31, 40);"),
            Entry.Of(Ui.Button("More", () => bar.Show(have = Math.Min(have + 7, 40), 40))),
        ];
    }

    /// <summary>A full-screen page.</summary>
    public static Box Page() => Ui.Page(
        [Ui.Heading("The yard"), Ui.Empty("saddle", "core.rarity.2", "core.leave.subtitle")],
        Ui.Button("Back", static () => { }), Ui.MainButton("Ride out", static () => { }, icon: "horseshoe"));

    static Box Popup() => Ui.Popup(Ui.PopupTitle("Twelve apples"), [Ui.Text("Your horse is looking at you.")],
        [Ui.Button("Share", static () => { }), Ui.MainButton("Eat", static () => { })], 600);
}
