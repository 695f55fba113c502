using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>
/// Scales the canvas on the same object so that its units have a fixed physical length, within limits for very small and very large
/// screens. This game doesn't use it.
/// </summary>
public sealed class DPICanvasScaler : Component
{
    const float LeastChange = 1e-10f;

    Vector2 m_lastVirtualResolution;
    float m_lastDPI;

    public PhysicalUnit Unit { get; init; } = PhysicalUnit.Millimetres;
    /// <summary>Used if the screen doesn't report its DPI.</summary>
    public float FallbackScreenDPI { get; init; } = 96;
    /// <summary>At this DPI, sprites are shown in their pixel size.</summary>
    public float DefaultSpriteDPI { get; init; } = 96;
    public ClampMode Clamps { get; init; } = ClampMode.ShortAxis;
    /// <summary>Limits for the size of the canvas, in the chosen unit.</summary>
    public float MinPhysicalShortAxisLength { get; init; } = 60;
    public float MaxPhysicalShortAxisLength { get; init; } = float.PositiveInfinity;
    public float MinPhysicalLongAxisLength { get; init; }
    public float MaxPhysicalLongAxisLength { get; init; } = float.PositiveInfinity;

    protected override void OnEnable() => HandleConstantPhysicalSize();
    protected override void OnLateUpdate() => HandleConstantPhysicalSize();

    protected override void OnDisable()
    {
        m_lastDPI = 0;
        m_lastVirtualResolution = Vector2.Zero;
        if (Owner.Get<Canvas>() is { } canvas) (canvas.ScaleFactor, canvas.UnitsPerPixel) = (0, 1);
    }

    /// <summary>Sets the number of pixels per canvas unit. targetDPI is the number of units per inch.</summary>
    internal float SetPhysicalScaleFactor(float targetDPI, Vector2 resolution, float dpi)
    {
        float scale = dpi / targetDPI, least = 0, most = float.PositiveInfinity;
        Limit(ClampMode.ShortAxis, MathF.Min(resolution.X, resolution.Y), MinPhysicalShortAxisLength, MaxPhysicalShortAxisLength);
        Limit(ClampMode.LongAxis, MathF.Max(resolution.X, resolution.Y), MinPhysicalLongAxisLength, MaxPhysicalLongAxisLength);
        scale = scale < least ? least : MathF.Min(scale, most);
        Owner?.Get<Canvas>()?.ScaleFactor = scale;
        return scale;

        void Limit(ClampMode axis, float pixels, float shortest, float longest)
        {
            if (!Clamps.HasFlag(axis)) return;
            if (float.IsFinite(longest) && longest > 0) least = MathF.Max(least, pixels / longest);
            if (shortest > 0) most = MathF.Min(most, pixels / shortest);
        }
    }

    void HandleConstantPhysicalSize()
    {
        float dpi = ScreenUtils.DPI is > 0 and var known ? known : FallbackScreenDPI;
        var resolution = AspectRatioLimiterUtils.GetVirtualResolution();
        if (Vector2.DistanceSquared(resolution, m_lastVirtualResolution) < LeastChange && dpi == m_lastDPI) return;
        (m_lastVirtualResolution, m_lastDPI) = (resolution, dpi);
        SetPhysicalScaleFactor(UnitsInAnInch, resolution, dpi);
        Owner.Get<Canvas>()?.UnitsPerPixel = UnitsInAnInch / DefaultSpriteDPI;
    }

    float UnitsInAnInch => Unit switch
    {
        PhysicalUnit.Centimetres => 2.54f,
        PhysicalUnit.Millimetres => 25.4f,
        PhysicalUnit.Points => 72,
        PhysicalUnit.Picas => 6,
        _ => 1,
    };

    public enum PhysicalUnit { Centimetres, Millimetres, Inches, Points, Picas }

    [Flags]
    public enum ClampMode { None, ShortAxis, LongAxis, BothAxes }
}
