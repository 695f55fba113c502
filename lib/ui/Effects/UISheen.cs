namespace Quorvik.UI;

/// <summary>Moves a band of light across the graphic on the same object.</summary>
public sealed class UISheen : AMaterialEffect, IMeshHook
{
    const int Masked = 3;

    static readonly NameId s_colour = "_SheenColour", s_rect = "_SheenRect", s_value = "_SheenValue", s_texture = "_SheenTex";
    static Texture? s_soft;

    public enum BlendMode { SheenAlphaBlend, SheenAdditive, SheenOverlay }

    /// <summary>
    /// The alpha values of this texture define the strength of the light across the band, from left to right. Without a texture both
    /// sides are soft.
    /// </summary>
    public Texture? SheenTexture { get; init; }
    /// <summary>True shows only the light, in the shape of the graphic.</summary>
    public bool SheenMasked { get; init; }

    public Colour SheenColour { get; init; } = new(1, 1, 1, 0.5f);
    /// <summary>In canvas units.</summary>
    public float SheenThickness { get; init; } = 50;
    /// <summary>How much the band is slanted: the horizontal offset per unit of height.</summary>
    public float Shear { get; init; } = -0.3f;
    public BlendMode Blend { get; init; }

    /// <summary>The position of the band, from 0 (before the graphic) to 1 (behind it).</summary>
    public float SheenValue { get; set => Change(ref field, Math.Clamp(value, 0, 1)); }

    /// <summary>True repeats the movement automatically.</summary>
    public bool AutoAnimate { get; init; } = true;
    public Ease EasingMode { get; init; } = Ease.InQuad;
    public float Delay { get; init; } = 2;
    public float Duration { get; init; } = 0.5f;
    public bool IgnoreTimeScale { get; init; } = true;

    void IMeshHook.Change(UiMesh mesh)
    {
        var rect = Transform.Rect;
        var size = Vector2.Max(rect.Size, Vector2.One);
        foreach (ref var vertex in mesh.Vertices) vertex.Uv1 = new((vertex.Position.AsVector2() - rect.Min) / size, 0, 0);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Owner.Get<Graphic>()?.MarkVertices();
        if (!AutoAnimate) return;
        SheenValue = 0;
        Tween.Sequence().At(Delay, Tween.Run(Duration, value => SheenValue = value).With(EasingMode))
            .On(IgnoreTimeScale ? TimeKind.Real : TimeKind.Game).Loops(-1, LoopKind.Restart).OwnedBy(this);
    }

    protected override void OnDisable()
    {
        Tween.StopAll(this);
        base.OnDisable();
    }

    private protected override void Write(Material material)
    {
        var size = Transform.Rect.Size / Math.Max(SheenThickness, 1);
        float lean = Shear * size.Y, start = Math.Min(lean, 0) - 1, end = size.X + Math.Max(lean, 0);
        material[s_colour] = (Vector4)SheenColour;
        material[s_rect] = new Vector4(size, Shear, SheenMasked ? Masked : (int)Blend);
        material[s_texture] = SheenTexture ?? (s_soft ??= SoftBand());
        material[s_value] = start + SheenValue * (end - start);
    }

    static Texture SoftBand()
    {
        const int Width = 64;
        var band = new Texture(Width, 1) { Name = "Sheen", Wrap = Wrap.Clamp };
        var pixels = band.Pixels();
        pixels.Fill(255);
        for (int i = 0; i < Width; i++)
        {
            float share = 1 - MathF.Abs((i + 0.5f) / Width * 2 - 1);
            pixels[i * 4 + 3] = (byte)(255 * share * share * (3 - 2 * share));
        }
        band.Apply();
        return band;
    }
}
