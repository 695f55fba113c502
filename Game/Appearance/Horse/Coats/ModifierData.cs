using Quorvik.Assets;

namespace Hx.ProceduralHorseVisual;

/// <summary>Layers with lower values are painted first.</summary>
enum HorseVisualModifierDrawOder { SilverDapple, BodyPattern = 10, SocksAndFace = 20, BakeCoatColour = 25, FinalPass = 30 }

/// <summary>The part of the skin that a layer is painted on.</summary>
enum DrawMode { FullScreen, Legs, Hooves, Eyes, Head }

enum PatternBlendMode { None, Multiply, Overlay }

/// <summary>The data of a layer that are the same for all horses.</summary>
abstract class AHorseVisualModifierData
{
    public HorseVisualModifierDrawOder DrawOrder { get; init; } = HorseVisualModifierDrawOder.BodyPattern;
}

/// <summary>The layer that turns patterns into colours.</summary>
sealed class BakeCoatColourOverlay : AHorseVisualModifierData
{
    public BakeCoatColourOverlay() => DrawOrder = HorseVisualModifierDrawOder.BakeCoatColour;
}

sealed class BlueEyesOverlay : AHorseVisualModifierData
{
    public BlueEyesOverlay() => DrawOrder = HorseVisualModifierDrawOder.FinalPass;
    public required TextureResourceField SourceTexture;
    public bool ForceBlueEyes;
}

/// <summary>A pattern that covers an adjustable share of the body.</summary>
sealed class CoveragePatternOverlay : AHorseVisualModifierData
{
    public required TextureResourceField SourceTexture;
    /// <summary>The softness of the edge.</summary>
    public float HeightMapRange = 0.1f;
}

/// <summary>Spots within a pattern, with an optional layer for the hooves.</summary>
sealed class CoveragePatternSpotOverlay
{
    public required TextureResourceField SourceTexture;
    public PatternBlendMode BlendMode;
    public HoovesOverlay? OptionalOverlay;
}

sealed class FaceMarkingOverlay : AHorseVisualModifierData
{
    public required TextureResourceField SourceTexture;
    public float HeightMapRange = 0.1f;
}

sealed class SocksOverlay : AHorseVisualModifierData
{
    public required TextureResourceField SourceTexture;
    public float HeightMapRange = 0.1f;
}

sealed class HoovesOverlay : AHorseVisualModifierData
{
    public HoovesOverlay() => DrawOrder = HorseVisualModifierDrawOder.FinalPass;
    public required TextureResourceField SourceTexture;
    /// <summary>In the order hind left, hind right, fore left, fore right.</summary>
    public Vector4 SocksVisible;
}

sealed class FinalHoovesOverlay : AHorseVisualModifierData
{
    public FinalHoovesOverlay() => DrawOrder = HorseVisualModifierDrawOder.FinalPass;
}

sealed class StaticPatternOverlay : AHorseVisualModifierData
{
    public required TextureResourceField SourceTexture;
}

sealed class StaticColourAlphaBlend : AHorseVisualModifierData
{
    public required TextureResourceField SourceTexture;
    public bool ApplyCoatAreaMask = true;
}
