/// <summary>The building blocks of screens and popups.</summary>
static class GalleryKit
{
    public static IEnumerable<Box> All() =>
    [
        Entry.Of(Popup(), 420),
        Entry.Of(Ui.Card("Card", static () => { }, Ui.Portrait("horse-head", 120),
            Ui.Heading("Hazel", TextSize.Heading), Ui.Text("Bond 4"))),
        Entry.Of(Ui.ScrollColumn(240, Enumerable.Range(1, 12).Select(number => Ui.Button($"Horse {number}", static () => { }))), 240),
        Entry.Of(Ui.Empty("horse", "core.rarity.2", "core.leave.subtitle", Ui.Button("BUTTON_OK", static () => { }))),
    ];

    /// <summary>A full-screen page.</summary>
    public static Box Page() => Ui.Page(
        [Ui.Heading("The yard"), Ui.Empty("saddle", "core.rarity.2", "core.leave.subtitle")],
        Ui.Button("Back", static () => { }), Ui.MainButton("Ride out", static () => { }, icon: "horseshoe"));

    static Box Popup() => Ui.Popup(Ui.PopupTitle("Twelve apples"), [Ui.Text("Your horse is looking at you.")],
        [Ui.Button("Share", static () => { }), Ui.MainButton("Eat", static () => { })], 600);
}
