using Quorvik.Core;
using Quorvik.UI;

/// <summary>The colours of the interface. Texts, styles and master colours refer to them by the names given here.</summary>
static class Palette
{
    static readonly List<MasterColour> s_all = [];

    public static readonly Colour
        // Paper, from light to dark.
        Milk = Add("milk", 0xFFFCF5), Paper = Add("paper", 0xFAF4E7),
        Linen = Add("linen", 0xF1E7D4), Oat = Add("oat", 0xE2D3B8), Straw = Add("straw", 0xC9B38F),
        // Plates in front of the 3D world, and text colours for paper and plates.
        Walnut = Add("walnut", 0x31221A), Bark = Add("bark", 0x4B392C),
        Ink = Add("ink", 0x33261D), InkSoft = Add("inkSoft", 0x665241),
        Cream = Add("cream", 0xFFF7E8), CreamSoft = Add("creamSoft", 0xE4D5BC),
        // Leather, for the most important actions.
        Leather = Add("leather", 0x8C4726), LeatherLight = Add("leatherLight", 0xA4582F),
        LeatherDark = Add("leatherDark", 0x6B3419), Thread = Add("thread", 0xEBC88E),
        // Brass marks what is chosen, lake blue what has the focus.
        Brass = Add("brass", 0xC8943A), BrassLight = Add("brassLight", 0xEDC978), BrassDark = Add("brassDark", 0x7F5512),
        Lake = Add("lake", 0x2B6E96), LakeLight = Add("lakeLight", 0xA5CBD8),
        MossLight = Add("mossLight", 0x8FAF76), Carrot = Add("carrot", 0xDE7E35),
        Rose = Add("rose", 0xD9567F),
        Good = Add("good", 0x3C7040), Warning = Add("warning", 0x95570B), Bad = Add("bad", 0xA33A2B),
        // Rarities, and the backgrounds for items of each rarity.
        Common = Add("common", 0x73695C), Uncommon = Add("uncommon", 0x477A3C), Rare = Add("rare", 0x2C6E9B),
        Epic = Add("epic", 0x74509C), Legendary = Add("legendary", 0x9C5E08),
        CommonMat = Add("commonMat", 0xECE5D8), UncommonMat = Add("uncommonMat", 0xDFE6CC), RareMat = Add("rareMat", 0xD3E3E8),
        EpicMat = Add("epicMat", 0xE2DAEA), LegendaryMat = Add("legendaryMat", 0xF6E2B4),
        White = Add("white", 0xFFFFFF);

    /// <summary>Names by purpose, for colours that are looked up by name at runtime.</summary>
    static readonly (string Use, Colour Colour)[] s_uses =
    [
        ("BodyText", Ink), ("GenericHighlight", Leather), ("NotEnoughCostText", Bad),
        ("NotEnoughCostTextOnLeather", Colour.Hex(0xFFCBB8)), ("EnoughItems", Good),
        ("RarityDefault", InkSoft), ("RarityCommon", Common), ("RarityUncommon", Uncommon),
        ("RarityRare", Rare), ("RarityEpic", Epic), ("RarityLegendary", Legendary),
        ("Priority_High", Bad), ("Priority_Medium", Warning), ("Priority_Low", Good), ("Priority_Locked", InkSoft),
        ("TagNormal", Oat), ("TagStory", BrassLight),
        ("GachaUnlockBacking", Lake), ("GachaAdditionalBacking", Brass),
        ("GachaBlockBacking", Bad), ("GachaDecreaseBacking", Carrot), ("GachaIncreaseBacking", Good),
    ];

    /// <summary>Returns the colour with the active overrides.</summary>
    public static Colour Get(string name) =>
        MasterColourList.Instance?.GetColour(name).Colour ?? s_all.Find(colour => colour.Key == name).Colour;

    static Colour Add(string name, uint hex)
    {
        s_all.Add(new(name, Colour.Hex(hex)));
        return s_all[^1].Colour;
    }

    [AtStart]
    static void Register() => ConfigManager.Instance.SetConfig(
        new MasterColourList([.. s_all, .. s_uses.Select(use => new MasterColour(use.Use, use.Colour))]));
}
