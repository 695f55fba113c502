/// <summary>A thin thread of smoke from a chimney.</summary>
static class Smoke
{
    /// <summary>In metres; farther away, it is too thin to be visible.</summary>
    const float SeenFrom = 300;

    /// <summary>Builds smoke above a house. The highest point of the mesh is the chimney.</summary>
    public static SceneObject Above(Mesh house)
    {
        var top = Vector3.Zero;
        int found = 0;
        foreach (var corner in house.Positions)
            if (corner.Y > house.Bounds.Max.Y - 0.01f) (top, found) = (top + corner, found + 1);
        return new("Smoke", top / found) { Thread(), new ParticleSystemProximityToggle { ToggleDistance = SeenFrom } };
    }

    static ParticleEffect Thread() => new()
    {
        Loops = true, InWorld = true, Prewarm = true, Duration = 7, Rate = 3.5f, Most = 40, Life = new(5, 8),
        Speed = new(0.05f, 0.2f), Size = new(0.5f, 0.9f),
        Shape = new(EmitKind.Ball, new(0.3f)), Gravity = new(0.06f, 0.16f, 0.03f), ColourA = Colour.Hex(0xF0EEEA, 0.5f),
        ColourB = Colour.Hex(0xDCDCDC, 0.35f),
        SizeOverLife = new((0, 0.4f), (1, 2.6f)), ColourOverLife = Fading(), CastsShadow = false,
    };

    static Gradient Fading() => new((0, Colour.Hex(0xFFFFFF, 0)), (0.15f, Colour.White), (1, Colour.Hex(0xFFFFFF, 0)));
}
