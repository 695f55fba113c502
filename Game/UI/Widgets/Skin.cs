using Game;

/// <summary>Surfaces and icons by their names; what is not in the bundles is a plain shape.</summary>
static class Skin
{
    static readonly Dictionary<string, Plain> s_plain = new()
    {
        ["panel"] = new("paper", 24, 1f),
        ["cover"] = new("leather", 24, 1f),
        ["page"] = new("paper", 17, 1f),
        ["card"] = new("milk", 17, 1f),
        ["well"] = new("linen", 17, 1f),
        ["plate"] = new("walnut", 19, 0.86f),
        ["primary"] = new("leather", 14, 1f),
        ["secondary"] = new("milk", 14, 1f),
        ["quiet"] = new("oat", 14, 1f),
        ["tab"] = new("oat", 14, 1f),
        ["tabOpen"] = new("linen", 14, 1f),
        ["track"] = new("oat", 8, 1f),
        ["groove"] = new("bark", 8, 1f),
        ["bar"] = new("good", 8, 1f),
        ["knob"] = new("milk", 17, 1f),
        ["switch"] = new("straw", 18, 1f),
        ["tag"] = new("common", 7, 1f),
        ["mat"] = new("linen", 11, 1f),
        ["badge"] = new("bad", 14, 1f),
        ["tip"] = new("walnut", 12, 0.96f),
        ["balloon"] = new("milk", 26, 1f),
        ["key"] = new("cream", 7, 1f),
    };

    /// <summary>What a panel, card or button is made of; without a colour it has its own.</summary>
    public static Image Surface(string name, Colour? colour = null)
    {
        if (Bundle.Find<Sprite>($"surface/{name}") is { } baked) return new() { Sprite = baked, Kind = ImageKind.Sliced, Colour = colour ?? Colour.White };
        var (fill, radius, opacity) = s_plain[name];
        return new() { Sprite = Shapes.Rounded(radius), Kind = ImageKind.Sliced, Colour = colour ?? Palette.Get(fill) with { A = opacity } };
    }

    /// <summary>A line around a control, outside of it.</summary>
    public static Image Ring(string colour) =>
        new() { Sprite = Shapes.Ring(22, 4), Kind = ImageKind.Sliced, Colour = Palette.Get(colour), TakesPointers = false };

    public static Sprite Icon(string name) => Bundle.Find<Sprite>($"icon/{name}") ?? Blank;

    /// <summary>Stands for icons that nobody has drawn yet.</summary>
    static Sprite Blank
    {
        get
        {
            if (field != null) return field;
            var texture = new Texture(1, 1, linear: true) { Name = "Blank" };
            ((ReadOnlySpan<byte>)[0xC9, 0xB3, 0x8F, 0xFF]).CopyTo(texture.Pixels());
            texture.Apply();
            return field = new() { Texture = texture };
        }
    }

    readonly record struct Plain(string Fill, int Radius, float Opacity);
}
