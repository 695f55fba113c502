using Hx.ProceduralHorseVisual;
using Quorvik.Assets;

/// <summary>The baked textures and layers from which coats are painted.</summary>
static class HorseCoats
{
    const string BundleName = "horse.bundle", Relief = "Horse/Relief", Colours = "Horse/Coat/Colours";

    public static readonly HorseVisualsDatabase Layers = new()
    {
        BaseFixedTexture = () => Bundle.Get<Texture>(Relief),
        BaseColourMap = () => Bundle.Get<Texture>(Colours),
        BaseDilutionColourSet = AllColours(),
        SootyMasks = new() { ["light"] = Texture("SootyLight"), ["medium"] = Texture("SootyMedium"), ["heavy"] = Texture("SootyHeavy") },
        BodyPatternCoverageMasks = new()
        {
            ["mealy"] = Pattern("Mealy", 0.1f), ["dapples"] = Pattern("Dapples", 0.34f), ["flecks"] = Pattern("Flecks", 0.05f),
            ["roan"] = Pattern("Roan", 1.1f), ["tobiano"] = Pattern("Tobiano", 0.008f), ["frame"] = Pattern("Frame", 0.012f),
            ["blanket"] = Pattern("Blanket", 0.03f), ["mottles"] = Pattern("Mottles", 0.05f),
        },
        BodyPatternCoverageSpots = new() { ["few"] = Spots("SpotsFew"), ["spots"] = Spots("Spots"), ["leopard"] = Spots("SpotsMany") },
        FaceMarkingMasks = new()
        {
            ["star"] = Face("Star", 0.02f), ["stripe"] = Face("Stripe", 0.02f), ["snip"] = Face("Snip", 0.008f),
            ["star_stripe"] = Face("StarStripe", 0.04f), ["star_snip"] = Face("StarSnip", 0.03f),
        },
        SocksCoverageMask = new()
        {
            SourceTexture = Texture("Socks"), HeightMapRange = 0.004f, DrawOrder = HorseVisualModifierDrawOder.SocksAndFace,
        },
        SocksNoiseMaps = new()
        {
            ["fine"] = Texture("NoiseFine"), ["wavy"] = Texture("NoiseWavy"), ["pointed"] = Texture("NoisePointed"),
            ["ragged"] = Texture("NoiseRagged"),
        },
        HoovesOverlayMap = Texture("HoofStripes"),
        HoovesLightColour = Colour.Hex(0xC8AF8F),
        PinkFaceBlueEyes = Texture("PinkFaceBlueEyes"),
        InvalidPattern = Texture("Invalid"),
        ModifierHandlers =
        [
            new BakeCoatColourOverlayModifier(), new CoveragePatternOverlayModifier(), new StaticPatternOverlayModifier(),
            new StaticColourAlphaBlendModifier(), new HoovesOverlayModifier(), new SocksOverlayModifier(), new FinalHoovesOverlayModifier(),
            new BlueEyesOverlayModifier(), new FaceMarkingOverlayModifier(),
        ],
        BakeHeadMesh = () => Bundle.Get<Mesh>("Horse/Hide/Head"),
        BakeLegMesh = () => Bundle.Get<Mesh>("Horse/Hide/Legs"),
        BakeHoovesMesh = () => Bundle.Get<Mesh>("Horse/Hide/Hooves"),
        BakeEyesMesh = () => Bundle.Get<Mesh>("Horse/Hide/Eyes"),
    };

    /// <summary>Loads the textures that all coats need, in the background during the start.</summary>
    public static Task Prepare() => Task.WhenAll(Bundle.Prepare<Texture>(Relief), Bundle.Prepare<Texture>(Colours));

    static TextureResourceField Texture(string name) => new(BundleName, "Horse/Coat/" + name);
    static CoveragePatternOverlay Pattern(string name, float soft) => new() { SourceTexture = Texture(name), HeightMapRange = soft };

    static FaceMarkingOverlay Face(string name, float soft) =>
        new() { SourceTexture = Texture(name), HeightMapRange = soft, DrawOrder = HorseVisualModifierDrawOder.SocksAndFace };

    /// <summary>Spotted horses also have striped hooves.</summary>
    static CoveragePatternSpotOverlay Spots(string name) => new()
    {
        SourceTexture = Texture(name), BlendMode = PatternBlendMode.Multiply,
        OptionalOverlay = new() { SourceTexture = Texture("HoofStripes"), DrawOrder = HorseVisualModifierDrawOder.BodyPattern },
    };

    static Quorvik.Core.SerializableDictionary<BaseDilutionPair, BaseDilutionColourSet> AllColours()
    {
        var all = new Quorvik.Core.SerializableDictionary<BaseDilutionPair, BaseDilutionColourSet>();
        foreach (var coat in Enum.GetValues<HorseCoatBase>())
            foreach (var dilution in Enum.GetValues<HorseCoatDilution>()) all[new(coat, dilution)] = ColourSets.Of(coat, dilution);
        return all;
    }
}
