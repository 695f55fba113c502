using Quorvik.Assets;

namespace Hx.ProceduralHorseVisual;

/// <summary>Lower ones are painted first.</summary>
enum HorseVisualModifierDrawOder { SilverDapple, BodyPattern = 10, SocksAndFace = 20, BakeCoatColour = 25, FinalPass = 30 }

/// <summary>What a layer is painted on.</summary>
enum DrawMode { FullScreen, Legs, Hooves, Eyes, Head }

enum PatternBlendMode { None, Multiply, Overlay }

/// <summary>A layer of coats, the same for all horses.</summary>
abstract class AHorseVisualModifierData
{
    public HorseVisualModifierDrawOder DrawOrder { get; init; } = HorseVisualModifierDrawOder.BodyPattern;
}

/// <summary>Turns patterns into colours.</summary>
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

/// <summary>A pattern that covers as much as a horse has of it.</summary>
sealed class CoveragePatternOverlay : AHorseVisualModifierData
{
    public required TextureResourceField SourceTexture;
    /// <summary>How soft its edge is.</summary>
    public float HeightMapRange = 0.1f;
}

/// <summary>Spots in a pattern; they may bring a layer of their own for the hooves.</summary>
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
    /// <summary>Hind left, hind right, fore left, fore right.</summary>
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
