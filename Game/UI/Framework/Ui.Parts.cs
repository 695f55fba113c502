using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>The parts of screens that are more than one surface.</summary>
static partial class Ui
{
    public const int RibbonHeight = 54;

    static readonly string[] s_rarities = ["common", "common", "uncommon", "rare", "epic", "legendary"];

    /// <summary>The ground of a large menu: a leather cover, sewn along its spine, with a page on it that takes the contents.</summary>
    public static Box Notebook(string name, Pin pin, out Box page) => new(name, pin)
    {
        Skin.Surface("cover"),
        new Box("Spine", Pin.Along(Side.Left, 12) with { Position = new(12, 0), Size = new(12, -48) })
        {
            new Stitches { IsStraight = true, TakesPointers = false },
        },
        new Box("Page", Pin.Fill(new(36, 8, 8, 8))) { Skin.Surface("page") }.As(out page),
    };

    /// <summary>A name on a leather band.</summary>
    public static Box Ribbon(string text) => Ribbon(Heading(text, TextSize.Heading, Palette.Cream));

    /// <summary>The same with a heading made elsewhere, in cream.</summary>
    public static Box Ribbon(Box heading) => new("Ribbon")
    {
        new LayoutElement { Preferred = new(-1, RibbonHeight) },
        new Row { Padding = new(54, 0), Alignment = Align.Centre },
        Skin.Surface("ribbon"),
        Seam(Pin.Along(Side.Top, 6) with { Position = new(0, -4), Size = new(-36, 6) }),
        Seam(Pin.Along(Side.Bottom, 6) with { Position = new(0, 4), Size = new(-36, 6) }),
        heading,
    };

    /// <summary>How much there is of something, over the valley: coins, strength, time.</summary>
    public static Box Chip(string icon, string amount, out ASmartText label)
    {
        var chip = new Box("Chip")
        {
            new LayoutElement { Preferred = new(-1, 52) },
            new Row { Padding = new(12, 0, 20, 0), Spacing = Gap.Tight, Alignment = Align.Centre },
            Skin.Surface("chip"),
            Icon(icon, 36),
            Label(amount, colour: Palette.Cream).As(out var words),
        };
        label = words.Get<ASmartText>()!;
        return chip;
    }

    /// <summary>Chooses a number; `value` is only what it begins with. It begins where the player begins to read, or at the left.</summary>
    public static Box Slider(string name, float value, Action<float> changed, float min = 0, float max = 1, bool whole = false,
        bool keepsSides = false) => new(name)
    {
        new LayoutElement { Preferred = new(320, 44) },
        new Image { Colour = Colour.Clear },
        new Box("Track", MiddleLine(0, 16)) { Skin.Surface("track") },
        new Box("Way", MiddleLine(16, 16))
        {
            keepsSides ? null : new MirrorForRtl(),
            new Box("Bar", Pin.Fill(new(-16, 0, 0, 0)) with { KeepsSides = true }) { Skin.Surface("bar", "leather") }.As(out var bar),
            new Box("Knob", Pin.At(Align.Centre, 32, 32))
            {
                Skin.Surface("knob").As(out var face),
                new Box("Dot", Pin.At(Align.Centre, 12, 12)) { Skin.Picture(Skin.Shape("dot"), Palette.Leather) },
                new Box("Ring") { Skin.Ring("knob", "focus").As(out var ring) },
            }.As(out var knob),
        },
        new ControlShade("knob", face, ring),
        new Slider { Bar = bar.Transform, Handle = knob.Transform, Min = min, Max = max, Whole = whole, Value = value, Changed = changed },
    };

    /// <summary>Chooses one of several words.</summary>
    public static Box DropDown(string name, IReadOnlyList<string> options, int chosen, Action<int> changed)
    {
        var box = new Box(name)
        {
            new LayoutElement { Preferred = new(320, 56), Flexible = Vector2.Zero },
            new Row { Padding = new(18, 0), Spacing = Gap.Tight, Alignment = Align.Left },
            Skin.Surface("field").As(out var face),
            new Box("Ring") { new LayoutElement { LeaveOut = true }, Skin.Ring("field", "focus").As(out var ring) },
            Label("", place: Align.Left).As(out var words),
            new Box("Arrow", Pin.At(Align.Centre, 24, 24)) { Skin.Picture(Skin.Icon("arrow-down")) },
            new ControlShade("field", face, ring),
            new DropDown(words.Get<ASmartText>()!) { Options = options, Changed = changed }.As(out var menu),
            new Button { Clicked = menu.Open },
        };
        words.Add(new LayoutElement { Flexible = new(1, -1) });
        menu.Show(chosen);
        return box;
    }

    /// <summary>A number or a word at the corner of something; it takes part in no layout.</summary>
    public static Box Badge(string text, string colour = "") => Badge(Label(text, TextSize.Tag, colour: Palette.Cream), colour);
    public static Box Badge(LocalisedValue text, string colour = "") => Badge(Label(text, TextSize.Tag, colour: Palette.Cream), colour);

    /// <summary>The key that does something.</summary>
    public static Box KeyCap(string key) => new("Key")
    {
        new LayoutElement { Min = new(36, 36) },
        new Row { Padding = new(10, 4, 10, 0), Alignment = Align.Centre },
        Skin.Surface("key"),
        Label(key, TextSize.Tag),
    };

    /// <summary>A face or an animal in a round frame.</summary>
    public static Box Portrait(string icon, float size, string ground = "") => new("Portrait")
    {
        new LayoutElement { Min = new(size), Preferred = new(size) },
        Skin.Surface("disc", ground),
        new Box("Icon", Pin.Fill(size * 0.15f)) { Skin.Picture(Skin.Icon(icon)) },
    };

    /// <summary>The ground behind an article: rarity is told by its colour and by its studs.</summary>
    public static Box Mat(Rarity rarity)
    {
        string name = s_rarities[Math.Clamp((int)rarity, 0, s_rarities.Length - 1)];
        var studs = new Box("Studs", Pin.Along(Side.Bottom, 12) with { Position = new(0, 6) }) { new Row { Alignment = Align.Centre } };
        for (int i = 0; i < Math.Max((int)rarity, 1); i++)
            studs.Add(new Box("Stud", Pin.At(Align.Centre, 12, 12)) { Skin.Picture(Skin.Shape("stud"), Palette.Get(name)) });
        return new("Mat") { Skin.Surface("mat", name + "Mat"), studs };
    }

    /// <summary>Which of several pages is open.</summary>
    public static Box Dots(int count, out PageDots dots)
    {
        var row = new Box("Dots") { new Row { Alignment = Align.Centre }, new PageDots().As(out dots) };
        for (int i = 0; i < count; i++) row.Add(Dot());
        dots.Page = 0;
        return row;
    }

    /// <summary>Which item of a carousel stands in the middle; each dot leads to its own.</summary>
    public static Box Dots(ScrollGrid carousel) => new("Dots")
    {
        new Row { Alignment = Align.Centre }, new PageDots().As(out var dots), new CarouselPips(carousel, dots),
    };

    public static Box Dot() => new("Dot", Pin.At(Align.Centre, 18, 18)) { Skin.Picture(Skin.Shape("dot")) };

    public static Box Icon(string name, float size) => new("Icon")
    {
        new LayoutElement { Preferred = new(size, size) },
        Skin.Picture(Skin.Icon(name)),
        name is "arrow-left" or "arrow-right" ? new MirrorForRtl() : null,
    };

    /// <summary>A strip through the middle, from side to side.</summary>
    static Pin MiddleLine(float margin, float height) => new(new(0, 0.5f), new(1, 0.5f), new(0.5f), Vector2.Zero, new(-2 * margin, height));

    static Box Seam(Pin pin) => new("Seam", pin)
    {
        new LayoutElement { LeaveOut = true }, new Stitches { IsStraight = true, TakesPointers = false },
    };

    static Box Badge(Box label, string colour) => new("Badge", Pin.At(Align.TopRight, 28, 28, 10, 10))
    {
        new LayoutElement { LeaveOut = true },
        new SizeFitter { Fits = Axis.Width },
        new Row { Padding = new(9, 0), Alignment = Align.Centre },
        Skin.Surface("badge", colour),
        label,
    };
}
