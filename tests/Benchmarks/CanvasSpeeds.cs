/// <summary>Measures a full screen: building it, showing it, scrolling, and a new layout.</summary>
static class CanvasSpeeds
{
    public static void Run()
    {
        using var app = App.Start(new("speeds", "1")
        {
            Headless = true, DataFolder = Directory.CreateTempSubdirectory().FullName, Size = new(1920, 1080),
        });
        var screen = new Box("Screen") { new Canvas(), new Box("Rows") { new Column(), Enumerable.Range(0, 70).Select(_ => Row()) } };
        Scenes.Kept.Add(screen);
        App.Frame();
        Speed.Measure("building 1,500 rectangles with 800 pictures", 8, () =>
        {
            screen.Active = false;
            screen.Active = true;
            App.Frame();
        }, rounds: 100);
        Speed.Measure("the same while nothing changes", 0.3, static () => App.Frame());
        Speed.Measure("laying them all out anew", 2, () => Layout.Now(screen.Transform), rounds: 100);
        screen.Destroy();

        var content = new Box("Content", Pin.Along(Side.Top, 3000))
        {
            new Grid { Cell = new(280), Spacing = new(20), Columns = 6 }, Enumerable.Range(0, 60).Select(_ => Cell()),
        };
        var list = new ScrollView { Content = content.Transform };
        Scenes.Kept.Add(new Box("Screen") { new Canvas(), new Box("List") { new RectMask(), list, content } });
        float place = 0;
        Speed.Measure("scrolling a grid of 60 cells", 2, () =>
        {
            place = (place + 0.01f) % 1;
            list.Position = new(0, place);
            App.Frame();
        });
        var font = Font.Load(File.ReadAllBytes(Path.Combine(App.ContentFolder, "fonts", "Commissioner-Medium.ttf")));
        int letter = ' ';
        Speed.Measure("a new letter", 0.1, () => font.TryGet(++letter, out _), rounds: 200);
    }

    static Box Row() => new("Row", Pin.At(Align.Top, 1800, 14)) { new Row { Spacing = 4 }, Enumerable.Range(0, 10).Select(_ => Button()) };

    static Box Button() => new("Button", Pin.At(Align.Left, 160, 14))
    {
        new Image { Colour = Colour.Hex(0xB07A4A) }, new Button(), new Box("Label"),
    };

    static Box Cell() => new("Cell")
    {
        new Image(), new Button(), new Box("Picture", Pin.At(Align.Centre, 200, 200)) { new Image { Colour = Colour.Black } },
    };
}
