/// <summary>Short particle effects around the ridden horse; activating one plays it.</summary>
static class RiderBursts
{
    /// <summary>Golden particles for a passed gate.</summary>
    public static SceneObject Gate() => Burst("Gate passed", new()
    {
        Materials = { HoofSprites.Glint }, Rate = 150, Duration = 0.3f, Most = 80, Life = new(0.5f, 1.1f), Speed = new(0.6f, 2.4f),
        Size = new(0.07f, 0.20f), Turned = true, Shape = new(EmitKind.Box, new(1.4f, 1.6f, 2.2f)), Carried = 0.8f, Drag = 1.2f,
        Gravity = new(0, -1.2f, 0), ColourA = Colour.Hex(0xFFC64A), ColourB = Colour.Hex(0xFFF2C0),
        SizeOverLife = new((0, 0.2f), (0.15f, 1), (1, 0)),
    });

    /// <summary>Hearts for an animal that was befriended.</summary>
    public static SceneObject Friend() => Burst("Friend made", new()
    {
        Materials = { HoofSprites.Heart }, Rate = 9, Duration = 0.8f, Most = 12, Life = new(1.1f, 1.8f), Speed = new(0.1f, 0.3f),
        Size = new(0.10f, 0.20f), Shape = new(EmitKind.Box, new(1.0f, 0.5f, 1.4f)), Gravity = new(0, 0.5f, 0),
        ColourA = Colour.Hex(0xE8607A), ColourB = Colour.Hex(0xF6A0B0), SizeOverLife = new((0, 0), (0.15f, 1.1f), (0.25f, 1), (1, 0.8f)),
        ColourOverLife = new((0, Colour.White), (0.7f, Colour.White), (1, new(1, 1, 1, 0))),
    });

    static SceneObject Burst(string name, ParticleEffect effect)
    {
        (effect.InWorld, effect.DeactivatesAtEnd, effect.CastsShadow) = (true, true, false);
        return new(name, new(0, 1.5f, 0.4f), layer: "Horse", active: false) { effect };
    }
}
