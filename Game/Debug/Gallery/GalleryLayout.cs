using Quorvik.UI;

/// <summary>Examples of layouts.</summary>
static class GalleryLayout
{
    public static IEnumerable<Box> All() =>
    [
        Entry.Of(new Box("Tags", Pin.At(Align.Centre, 600, 0))
        {
            new AnimatedFlowLayoutGroup { SpacingX = 12, SpacingY = 12 },
            from tag in (string[])["Brave", "Fast", "Loves apples", "Shy", "Jumps", "Grey"] select Tag(tag),
        }, 200),
        Entry.Of(new Box("Holes", Pin.At(Align.Centre, 400, 160))
        {
            new Image { Colour = Palette.Carrot },
            new Box("Hole", Pin.At(Align.Centre, 120, 120)) { new Image { Sprite = Skin.Icon("heart") }, new InverseStencilMaskHole() },
            new Box("Dark") { new Image { Colour = Palette.Ink with { A = 0.55f } }, new InverseStencilMaskFill() },
        }),
        Entry.Of(new Box("Row", Pin.At(Align.Centre, 600, 80))
        {
            new Row { Spacing = 12, Alignment = Align.Centre }, Ui.Button("One", () => { }), Ui.Button("Two", () => { }),
        }),
    ];

    /// <summary>Hides itself when pressed, and the remaining tags move together.</summary>
    static Box Tag(string text)
    {
        Box? tag = null;
        return tag = Ui.Button(text, () => tag!.Active = false, type: ButtonLook.Card);
    }
}
