using Quorvik.UI;

namespace Game;

/// <summary>All that can be pressed, chosen or typed into, also while it is locked.</summary>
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
            Entry.Of(Pair(() => Ui.Slider("Music", 0.4f, value => { }))),
            Entry.Of(Pair(() => Ui.TextField("Hazel", Words.Of("avatar.default_name"), out _, limit: 16))),
        ];
    }

    /// <summary>The same twice, the second one locked.</summary>
    static Box Pair(Func<Box> build) => new("Pair")
    {
        new Row { Spacing = 24, Alignment = Align.Left },
        build(),
        new Box("Locked") { new CanvasGroup { Interactable = false }, new Row(), build() },
    };
}
