namespace Game;

/// <summary>How cloth is woven or printed.</summary>
enum Weave { Plain, Stripes, Check, Dots }

/// <summary>A garment in its colours: cloth, trim, buttons. Colours that are not given follow from the first.</summary>
sealed record Worn(string Garment, params uint[] Colours)
{
    public Weave Weave { get; init; }
    /// <summary>The second colour of the weave, and how large its pattern is in metres.</summary>
    public uint Second { get; init; }
    public float Size { get; init; } = 0.034f;

    /// <summary>From 0 for cloth: trim is a little darker, what is left are straps and buttons.</summary>
    public uint Colour(int which) => which < Colours.Length ? Colours[which] : which == 1 ? Colours[0] : 0x2A2624;
}

/// <summary>All that makes one person look different from another.</summary>
sealed record AvatarLook
{
    public BodyBuild Build { get; init; }
    /// <summary>A face and a hairstyle by name.</summary>
    public string Face { get; init; } = "Open";
    public string Hair { get; init; } = "Ponytail";
    public uint Skin { get; init; } = 0xEDC3A4;
    public uint Eyes { get; init; } = 0x6B4A2A;
    public uint HairColour { get; init; } = 0x5A3722;
    /// <summary>Where they differ from the hair.</summary>
    public uint? Brows { get; init; }
    public float Rosy { get; init; } = 1;
    public float Freckles { get; init; }
    public float Stubble { get; init; }
    /// <summary>Metres; a rider of the middle size has 1.66.</summary>
    public float Height { get; init; } = 1.66f;
    /// <summary>How much larger the head is than a grown person's: children need it.</summary>
    public float Head { get; init; } = 1;
    public Mood Mood { get; init; } = Mood.Neutral;
    public Worn[] Clothes { get; init; } = [];
}
