namespace Hx.ProceduralHorseVisual;

/// <summary>
/// The colours of one coat. Their alpha channels contain further values: how far the light of Base0 spreads from the belly, how far the
/// dark of Base1 comes down from the back, how visible Legs and DunStripes are, whether skin and horn are dark, and how dark hair is at its
/// root.
/// </summary>
readonly record struct BaseColourSet(
    Colour Base0, Colour Base1, Colour Legs, Colour MuzzleAndEyeShadows, Colour DunStripes, Colour HairNormal, Colour HairBlonde);

/// <summary>The colours of a coat before, during and after turning grey.</summary>
readonly record struct BaseDilutionColourSet(BaseColourSet Main, BaseColourSet HalfGrey, BaseColourSet Grey, bool BlueEyes = false);

readonly record struct BaseDilutionPair(HorseCoatBase Base, HorseCoatDilution Dilution);

/// <summary>Computes the colours for each combination of base coat and dilution.</summary>
static class ColourSets
{
    const uint Point = 0x262020, DarkSkin = 0x2F2928, PinkSkin = 0xD9A999;

    /// <summary>Colours of body and back for hair with red pigment.</summary>
    static (uint Body, uint Dark) Red(HorseCoatBase coat, HorseCoatDilution dilution) => dilution switch
    {
        HorseCoatDilution.None when coat is HorseCoatBase.Bay or HorseCoatBase.BrightBay or HorseCoatBase.DarkBay => (0x7B492E, 0x4E2D1E),
        HorseCoatDilution.None => (0x894E30, 0x5E331F),
        HorseCoatDilution.Cream => (0xC2965A, 0x9E713E),
        HorseCoatDilution.DoubleCream => (0xEFDDC0, 0xE6CDA8),
        HorseCoatDilution.Dun => (0xC49B69, 0xA57B4D),
        HorseCoatDilution.Champagne => (0xBE8A58, 0x986640),
        HorseCoatDilution.Pink => (0xB98267, 0x94604A),
        HorseCoatDilution.DoublePink => (0xE5C7AC, 0xD6B092),
        HorseCoatDilution.CreamPearl => (0xEBD3B2, 0xDDBE98),
        HorseCoatDilution.DoublePearl => (0xDDB993, 0xC79D76),
        HorseCoatDilution.Silver => (0x80503A, 0x573628),
        HorseCoatDilution.CreamDun => (0xCFAA76, 0xB18B5B),
        HorseCoatDilution.SilverDun => (0xC7A379, 0xA9845D),
        _ => (0xC79F6B, 0xA5794B),
    };

    /// <summary>Colours of body and back for hair with black pigment.</summary>
    static (uint Body, uint Dark) Black(HorseCoatDilution dilution) => dilution switch
    {
        HorseCoatDilution.None => (0x272221, 0x1B1817),
        HorseCoatDilution.Cream => (0x32281F, 0x231C17),
        HorseCoatDilution.DoubleCream => (0xE4C9A6, 0xD6B48C),
        HorseCoatDilution.Dun => (0x948A7B, 0x6F675D),
        HorseCoatDilution.Champagne => (0x86705E, 0x665345),
        HorseCoatDilution.Pink => (0x4B3A35, 0x362A27),
        HorseCoatDilution.DoublePink => (0xC2A592, 0xAC8D7A),
        HorseCoatDilution.CreamPearl => (0xDCC2A2, 0xCAAA86),
        HorseCoatDilution.DoublePearl => (0xB39980, 0x987E67),
        HorseCoatDilution.Silver => (0x5F4637, 0x443127),
        HorseCoatDilution.CreamDun => (0xA3947C, 0x7E715F),
        HorseCoatDilution.SilverDun => (0xA08B76, 0x7E6B5A),
        _ => (0x6F5440, 0x513C2E),
    };

    public static BaseDilutionColourSet Of(HorseCoatBase coat, HorseCoatDilution dilution)
    {
        bool isBlack = coat is HorseCoatBase.Black or HorseCoatBase.SummerBlack;
        bool isChestnut = coat is HorseCoatBase.Chestnut or HorseCoatBase.FlaxenChestnut or HorseCoatBase.LiverChestnut;
        bool isPale = dilution is HorseCoatDilution.DoubleCream or HorseCoatDilution.DoublePink or HorseCoatDilution.CreamPearl;
        bool isDun = dilution is HorseCoatDilution.Dun or HorseCoatDilution.CreamDun or HorseCoatDilution.SilverDun;
        var (body, dark) = ToColours(isBlack ? Black(dilution) : Red(coat, dilution));
        // The coat of a summer black is bleached by the sun.
        if (coat == HorseCoatBase.SummerBlack)
            (body, dark) = (Colour.Lerp(body, Colour.Hex(0x5A3D2B), 0.35f), Colour.Lerp(dark, Colour.Hex(0x3A2A20), 0.25f));
        uint skin = isPale ? PinkSkin : isChestnut && dilution == HorseCoatDilution.None ? 0x42302Au : DarkSkin;
        uint legs = isPale ? 0xDDBB92u : IsSilver(dilution) ? 0x6A5344u : Point;
        var (tip, root) = isChestnut ? RedHair(coat, dilution) : BlackHair(dilution);
        var hair = Colour.Hex(tip, root);
        var blonde = Colour.Lerp(hair, Colour.Hex(isChestnut ? 0xEBD6B0u : 0xB98F62u, 0.72f), 0.7f);
        var main = new BaseColourSet(Light(body, dark) with { A = Mealy(coat) }, dark with { A = Sooty(coat) },
            Colour.Hex(legs, isChestnut ? 0 : 0.96f), Colour.Hex(skin, isPale ? 0 : 1),
            isDun && isChestnut ? Colour.Hex(0x8A5530) : (hair * new Colour(root, root, root)) with { A = isDun ? 1 : 0 }, hair, blonde);
        return new(main, HalfGrey(hair, blonde), s_grey, isPale);
    }

    static (Colour Body, Colour Dark) ToColours((uint Body, uint Dark) colours) => (Colour.Hex(colours.Body), Colour.Hex(colours.Dark));

    /// <summary>The body's colour, lightened by as much as the dark colour is darker.</summary>
    static Colour Light(Colour body, Colour dark) => Vector4.Clamp((Vector4)body * 2 - dark, Vector4.Zero, Vector4.One);

    static bool IsSilver(HorseCoatDilution dilution) =>
        dilution is HorseCoatDilution.Silver or HorseCoatDilution.SilverDun or HorseCoatDilution.SilverCream;

    static float Mealy(HorseCoatBase coat) => coat switch
    {
        HorseCoatBase.BrightBay => 0.5f,
        HorseCoatBase.FlaxenChestnut => 0.8f,
        HorseCoatBase.SummerBlack => 0.7f,
        _ => 0,
    };

    static float Sooty(HorseCoatBase coat) => coat switch { HorseCoatBase.DarkBay => 0.45f, HorseCoatBase.LiverChestnut => 0.55f, _ => 0 };

    /// <summary>The colour at the tip, and the factor by which the root is darker.</summary>
    static (uint Tip, float Root) RedHair(HorseCoatBase coat, HorseCoatDilution dilution) => dilution switch
    {
        HorseCoatDilution.None or HorseCoatDilution.Silver or HorseCoatDilution.Pink =>
            coat == HorseCoatBase.FlaxenChestnut ? (0xC9A06Cu, 0.75f) : dilution == HorseCoatDilution.Silver ? (0x9C6A42u, 0.7f)
                : (0x8A5632u, 0.67f),
        HorseCoatDilution.Dun or HorseCoatDilution.SilverDun or HorseCoatDilution.Champagne => (0xB57F50, 0.8f),
        HorseCoatDilution.Cream or HorseCoatDilution.CreamDun or HorseCoatDilution.SilverCream => (0xF3E9D4, 0.93f),
        _ => (0xF7F0E2, 0.96f),
    };

    static (uint Tip, float Root) BlackHair(HorseCoatDilution dilution) => dilution switch
    {
        _ when IsSilver(dilution) => (0xDCD0BB, 0.7f),
        HorseCoatDilution.DoubleCream or HorseCoatDilution.DoublePink or HorseCoatDilution.CreamPearl => (0xEEDCC0, 0.95f),
        HorseCoatDilution.Champagne or HorseCoatDilution.DoublePearl => (0x6E5646, 0.7f),
        _ => (0x292626, 0.62f),
    };

    /// <summary>A half grey coat is steel-coloured; mane and tail become lighter earlier than the coat.</summary>
    static BaseColourSet HalfGrey(Colour hair, Colour blonde) => new(Colour.Hex(0xA9A6A0), Colour.Hex(0x4E4A49), Colour.Hex(0x4E4A49),
        Colour.Hex(0x3E3939), Colour.Hex(0xCFCBC4), Colour.Lerp(hair, s_white, 0.7f), Colour.Lerp(blonde, s_white, 0.7f));

    static readonly Colour s_white = Colour.Hex(0xEDE9E1, 0.87f);

    /// <summary>White, with the colour of the reddish flecks in place of the dun stripes.</summary>
    static readonly BaseColourSet s_grey = new(Colour.Hex(0xE6DFD4), Colour.Hex(0xC9C5BF), Colour.Hex(0xE6DFD4), Colour.Hex(0x3E3939),
        Colour.Hex(0x6B4531), s_white, s_white);
}
