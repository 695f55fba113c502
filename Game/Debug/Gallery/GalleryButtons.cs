namespace Game;

/// <summary>All that can be pressed.</summary>
static class GalleryButtons
{
    public static IEnumerable<Box> All() =>
    [
        Entry.Of(Ui.MainButton("Saddle up", () => { }, icon: "saddle")),
        Entry.Of(Ui.Button("Feed", () => { }, icon: "hay")),
        Entry.Of(Ui.Button("Not today", () => { }, type: ButtonLook.Quiet)),
        Entry.Of(Ui.Button("Willow", () => { }, icon: "horse", type: ButtonLook.Card)),
        Entry.Of(Ui.IconButton("settings", () => { })),
        Entry.Of(Ui.Toggle("Hay", true, isOn => { })),
        Entry.Of(Ui.Switch("Sound", true, isOn => { })),
    ];
}
