using Quorvik.UI;

/// <summary>Buttons, choices and text fields, also in their disabled state.</summary>
static class GalleryButtons
{
    public static IEnumerable<Box> All()
    {
        var group = new SuperToggleGroup();
        return
        [
            Entry.Of(Pair(() => Ui.MainButton("Saddle up", () => { }, icon: "saddle"))),
            Entry.Of(Pair(() => Ui.Button("Feed", () => { }, icon: "hay"))),
            Entry.Of(Pair(() => Ui.Button("Not today", () => { }, type: ButtonLook.Quiet))),
            Entry.Of(Pair(() => Ui.Button("Willow", () => { }, icon: "horse", type: ButtonLook.Card))),
            Entry.Of(Pair(() => Ui.Button("New courses", () => { }, icon: "refresh", type: ButtonLook.Member))),
            Entry.Of(Pair(() => Ui.Button("Clover, the grey one", () => { }, type: ButtonLook.Row))),
            Entry.Of(Pair(() => Ui.IconButton("settings", () => { }))),
            Entry.Of(new Box("Wide", Pin.At(Align.Centre, 600, 110)) { Ui.MainButton("Ride out", () => { }, icon: "horseshoe") }),
            Entry.Of(new Box("Choice")
            {
                group, new Row { Spacing = 12 },
                Ui.Toggle("Hay", true, isOn => { }, group), Ui.Toggle("Oats", false, isOn => { }, group),
            }),
            Entry.Of(new Box("Buy")
            {
                new Row { Padding = 20, Spacing = 12 },
                new HxButton { Config = ButtonLook.Config, Contents = [new SuperButtonText("Buy"), new SuperButtonCostText("250")] },
            }),
            Entry.Of(Pair(() => Ui.Switch("Sound", true, isOn => { }))),
            Entry.Of(Pair(() => new("Favourite", Pin.At(Align.Centre, 64, 64)) { new HxToggle { Config = s_heart, IsOn = true } })),
            Entry.Of(Pair(() => Ui.Slider("Music", 0.4f, value => { }))),
            Entry.Of(Pair(() => Ui.TextField("Hazel", Words.Of("avatar.default_name"), out _, limit: 16))),
        ];
    }

    static readonly SuperButtonConfig s_heart = new(Prefab.Of(() => new Box("Heart")
    {
        new SuperButtonVisual(),
        Skin.Picture(Skin.LineIcon("heart")).As(out var heart),
        new ToggleColourFix(heart)
        {
            Normal = Palette.Straw, Selected = Palette.Rose, Highlighted = Palette.Carrot, Pressed = Palette.LeatherDark,
            Disabled = Palette.Oat,
        },
    }));

    /// <summary>Shows the element twice; the second one is disabled.</summary>
    static Box Pair(Func<Box> build) => new("Pair")
    {
        new Row { Spacing = 24, Alignment = Align.Left },
        build(),
        new Box("Locked") { new CanvasGroup { Interactable = false }, new Row(), build() },
    };
}
