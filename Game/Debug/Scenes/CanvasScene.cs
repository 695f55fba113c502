namespace Game;

using static Pieces;

/// <summary>A settings page with rows, sliders, a scrolling list and a popup above: `./play --scene Canvas`.</summary>
static class CanvasScene
{
    [Scene("Canvas")]
    static void Build(Scene scene) => scene.Add(Settings());

    static Box Settings() => new("Settings")
    {
        new Canvas(),
        new Image { Colour = Oat },
        new Box("Page", Pin.Fill(new(240, 60)))
        {
            Card(Paper),
            new Box("Title", Pin.Along(Side.Top, 150)) { Heading("Settings", 76) },
            new Box("View", Pin.Fill(new(40, 140)))
            {
                new RectMask { Softness = new(0, 28) },
                new Box("Rows", Pin.Along(Side.Top, 0))
                {
                    new Column { Spacing = 12, Padding = new(40, 28) },
                    new SizeFitter { Fits = Axis.Height },
                    Heading("Sound", 44),
                    Volume("Music", 0.7f),
                    Volume("Ambience", 0.5f),
                    Volume("Voices", 1),
                    Heading("Screen", 44),
                    Row("Interface size", Slider(Canvas.Zoom, size => Canvas.Zoom = size, from: 0.5f)),
                    Row("Picture", Choice("Calm", "Clear", "Brilliant")),
                    Heading("Your horses", 44),
                    s_horses.Select(name => Row(name, Button("Rename", () => Popup.Ask($"A new name for {name}?", () => { })))),
                }.As(out var rows),
                new ScrollView { Content = rows.Transform },
            },
            new Box("Foot", Pin.Along(Side.Bottom, 140))
            {
                new Row { Spacing = 24, Alignment = Align.Centre },
                Button("Reset everything", () => Popup.Ask("Reset everything?", () => Canvas.Zoom = 1)),
                Button("Back", App.Quit),
            },
        },
    };

    static Box Volume(string name, float value) => Row(name, Slider(value, _ => { }));

    static Box Row(string name, Box control) => new(name)
    {
        new Row { Spacing = 32, Alignment = Align.Left },
        new LayoutElement { Min = new(-1, 72) },
        new Box("Name") { new LayoutElement { Preferred = new(360, -1) }, Text(name, 32, Align.Left) },
        control,
    };

    static Box Choice(params string[] names) => new("Choice")
    {
        new Row { Spacing = 12 },
        names.Select(name => Button(name, () => { })),
    };

    static readonly string[] s_horses = ["Willow", "Bramble", "Ashes", "Marigold", "Storm", "Juniper", "Pebble", "Clover", "Hazel"];
}
