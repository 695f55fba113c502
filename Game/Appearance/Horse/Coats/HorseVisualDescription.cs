namespace Hx.ProceduralHorseVisual;

/// <summary>The base colour of a coat, before dilutions.</summary>
enum HorseCoatBase { Black, Chestnut, Bay, BrightBay, DarkBay, FlaxenChestnut, LiverChestnut, SummerBlack }

/// <summary>Genes that lighten the base colour.</summary>
enum HorseCoatDilution
{
    None, Cream, DoubleCream, Dun, Champagne, Pink, DoublePink, CreamPearl, DoublePearl, Silver, CreamDun, SilverDun, SilverCream,
}

/// <summary>The settings of one horse for a layer of its coat.</summary>
interface IModifierSetting;

/// <summary>How much of the body a pattern covers, with optional spots.</summary>
sealed record BodyPatternCoverageModifierSetting(string CoverageName, float Coverage, float Opacity = 1, string PatternName = "")
    : IModifierSetting;

sealed record FaceMarkingCoverageSetting(string MarkingName, float Coverage) : IModifierSetting;

/// <summary>How high the white of a leg reaches, and how ragged its edge is.</summary>
readonly record struct SocksCoverageSetting(float Coverage, string Noise = "", float NoiseStrength = 0);

sealed class SocksCoverageModifierSetting : IModifierSetting
{
    public SocksCoverageSetting LeftBack, RightBack, LeftFront, RightFront;

    public bool AnyVisible => LeftBack.Coverage > 0 || RightBack.Coverage > 0 || LeftFront.Coverage > 0 || RightFront.Coverage > 0;
}

/// <summary>Everything that determines how a coat is painted.</summary>
sealed class HorseVisualDescription : IModifierSetting
{
    public HorseCoatBase Base;
    public HorseCoatDilution Dilution;
    /// <summary>Empty when the coat isn't sooty.</summary>
    public string SootyMask = "";
    /// <summary>From 0 for a horse that doesn't turn grey to 1 for one that has turned white.</summary>
    public float GreyDilutionProgression;
    public bool Blonde;
    public bool ManeTailIgnorePatterns;
    /// <summary>Painted in this order.</summary>
    public readonly List<BodyPatternCoverageModifierSetting> BodyPatterns = [];
    public FaceMarkingCoverageSetting? FaceMarking;
    public SocksCoverageModifierSetting Socks = new();
    /// <summary>True when a gene is unknown; the horse then has a conspicuous chequered coat.</summary>
    public bool ShowInvalidPattern;
}
