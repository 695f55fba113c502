using Quorvik.UI;

/// <summary>The heart that shows how much a wild horse trusts the player. Grey and still while the player is too far away.</summary>
sealed class CorralHeart
{
    const float Size = 168, GlowSize = 330;
    /// <summary>Distance from the top edge of the screen; leaves room for the hint of the tutorial above it.</summary>
    const float Top = 132;

    readonly Graphic m_glow = new RawImage { Picture = HoofSprites.Glow.MainTexture, TakesPointers = false };
    readonly UIDesaturate m_grey = new();
    readonly ParticleEffect m_particles = new()
    {
        Materials = { HoofSprites.Heart }, Loops = true, Duration = 1, Rate = 5, Most = 24, Life = new(0.8f, 1.5f), Speed = new(20, 70),
        Size = new(10, 22), Shape = new(EmitKind.Box, new(110, 50, 0)), Gravity = new(0, 70, 0), Emitting = false,
        ColourA = Colour.Hex(0xF0667F), ColourB = Colour.Hex(0xFFC2CC), SizeOverLife = new((0, 0), (0.2f, 1), (1, 0.2f)),
    };
    Box m_all = null!, m_fill = null!;

    public Box Build() => m_all = new("Heart", Pin.At(Align.Top, Size, Size, y: -Top))
    {
        new Box("Glow", Pin.At(Align.Centre, GlowSize, GlowSize)) { m_glow },
        new Box("Goal", Pin.Fill()) { Skin.Picture(Skin.LineIcon("heart"), Palette.Cream) },
        new Box("Fill", Pin.Fill()) { Skin.Picture(Skin.Icon("heart")), m_grey }.As(out m_fill),
        new Box("Sparks", Pin.At(Align.Centre, Size, Size)) { m_particles },
    };

    public void Show(float progress, float size, bool isActive, Colour glow, float particleSize)
    {
        m_all.Active = progress > 0;
        m_fill.Transform.LocalScale = new(size, size, 1);
        m_grey.Desaturate = isActive ? 0 : 1;
        m_glow.Colour = glow with { A = 0.75f };
        m_particles.Emitting = isActive;
        m_particles.Size = new(particleSize * 0.6f, particleSize);
    }

    public void Hide()
    {
        m_all.Active = m_particles.Emitting = false;
        m_grey.Desaturate = 1;
    }
}
