using Hx.ProceduralHorseVisual;
using static Hx.ProceduralHorseVisual.HorseCoatBase;
using Dilution = Hx.ProceduralHorseVisual.HorseCoatDilution;

/// <summary>The look of each gene in the design tables. Amounts are from 0 to 1.</summary>
static class HorseGenes
{
    public static readonly HorseBalancingToVisualsDatabase Looks = new()
    {
        CoatBaseColour = new()
        {
            ["colour_black"] = Black,
            ["bay"] = Bay, ["bright_bay"] = BrightBay, ["dark_bay"] = DarkBay,
            ["chestnut"] = Chestnut, ["flaxen_chestnut"] = FlaxenChestnut, ["liver_chestnut"] = LiverChestnut,
            ["black"] = Black, ["summer_black"] = SummerBlack,
        },
        CoatDilutionColour = new()
        {
            ["None"] = Dilution.None, ["cream"] = Dilution.Cream, ["dun"] = Dilution.Dun, ["silver"] = Dilution.Silver,
            ["cream_dun"] = Dilution.CreamDun, ["silver_dun"] = Dilution.SilverDun, ["double_cream"] = Dilution.DoubleCream,
            ["silver_cream"] = Dilution.SilverCream,
        },
        GreyDilutionSetup = new()
        {
            ["grey_steel"] = new(0.3f, Dapples(0.49f, 0.3f)),
            ["grey_dappled"] = new(0.55f, Dapples(0.565f, 0.55f)),
            ["grey_silver"] = new(0.8f, Dapples(0.64f, 0.7f)),
            ["grey_freckled"] = new(1, Dapples(0.7f, 0.7f), new("flecks", 0.5f, 0.85f)),
        },
        SootyMasks = new() { ["sooty_light"] = new("light"), ["sooty"] = new("medium"), ["sooty_heavy"] = new("heavy") },
        Blondes = new() { ["blonde_soft"] = [new("mealy", 1, 0.5f)], ["blonde_full"] = [new("mealy", 1)] },
        Patterns = new()
        {
            ["roan_light"] = new(true, Roan(0.4f)), ["roan"] = new(true, Roan(0.75f)),
            ["tobiano_small"] = new(false, new BodyPatternCoverageModifierSetting("tobiano", 0.3f)),
            ["tobiano"] = new(false, new BodyPatternCoverageModifierSetting("tobiano", 0.45f)),
            ["tobiano_large"] = new(false, new BodyPatternCoverageModifierSetting("tobiano", 0.6f)),
            ["frame"] = new(false, new BodyPatternCoverageModifierSetting("frame", 0.3f)),
            ["frame_large"] = new(false, new BodyPatternCoverageModifierSetting("frame", 0.5f)),
            ["blanket"] = new(true, new("blanket", 0.35f), Mottles),
            ["blanket_spotted"] = new(true, new("blanket", 0.4f, 1, "spots"), Mottles),
            ["leopard"] = new(true, new("blanket", 1, 1, "leopard"), Mottles),
            ["roan_spotted"] = new(true, Roan(0.5f), new("blanket", 0.4f, 1, "few"), Mottles),
        },
        FaceMarkings = new()
        {
            ["star_small"] = new("star", 0.18f), ["star"] = new("star", 0.32f), ["strip"] = new("stripe", 0.13f),
            ["star_strip"] = new("star_stripe", 0.5f), ["snip"] = new("snip", 0.4f), ["star_snip"] = new("star_snip", 0.5f),
            ["blaze"] = new("stripe", 0.3f), ["blaze_wide"] = new("stripe", 0.5f), ["bald"] = new("stripe", 0.8f),
        },
        Socks = new()
        {
            ["coronet"] = new(0.06f, "fine", 0.03f), ["pastern"] = new(0.14f, "fine", 0.05f), ["sock_low"] = new(0.22f, "wavy", 0.05f),
            ["sock"] = new(0.34f, "wavy", 0.07f), ["sock_high"] = new(0.45f, "pointed", 0.10f),
            ["stocking"] = new(0.58f, "ragged", 0.12f), ["stocking_high"] = new(0.72f, "ragged", 0.16f),
        },
    };

    /// <summary>Genes for spots also mottle the muzzle and show the white of the eye.</summary>
    static BodyPatternCoverageModifierSetting Mottles => new("mottles", 0.42f, 0.8f);
    static BodyPatternCoverageModifierSetting Dapples(float coverage, float opacity) => new("dapples", coverage, opacity);
    static BodyPatternCoverageModifierSetting Roan(float amount) => new("roan", amount * 0.8f, 0.85f);
}
