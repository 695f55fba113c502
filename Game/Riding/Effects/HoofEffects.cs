using static GameHorseFootfallVFXHandler;

/// <summary>What hooves throw up, one set for all horses of a ride.</summary>
static class HoofEffects
{
    const float Walk = 2.5f, Canter = 6.8f, Any = 100;

    /// <summary>The effects stand in the returned object and stay where they were born.</summary>
    public static SceneObject Build(out GroundTypeFootfallFXSetup[] setups)
    {
        ParticleEffect
            dust = Cloud(0xC9AE84, 0xE2CFAE, 0.5f, 0.9f, 0.55f), lightDust = Cloud(0xC9AE84, 0xE2CFAE, 0.28f, 0.5f, 0.3f),
            sand = Cloud(0xDCC898, 0xF0E2BE, 0.45f, 0.8f, 0.5f), stone = Cloud(0xB8B2A8, 0xD8D4CC, 0.22f, 0.4f, 0.3f),
            turf = Bits(0x5C7034, 0x4A3A26, 0.035f, 2.6f), clods = Bits(0x4E3C28, 0x6B7C3A, 0.055f, 3.4f), chips = Bits(0x8A6A44, 0xC4A070, 0.025f, 2.2f),
            splash = Bits(0xDCEBF0, 0xFFFFFF, 0.07f, 3.8f), drops = Bits(0xDCEBF0, 0xFFFFFF, 0.045f, 2);
        setups =
        [
            new(GroundTypeMask.Water, Same(Walk, drops, 8), Same(Canter, splash, 16), Same(Any, splash, 26)),
            new(GroundTypeMask.Trail, Same(Walk, lightDust, 1), Same(Canter, dust, 2), Same(Any, dust, 4)),
            new(GroundTypeMask.Sand, Same(Walk, lightDust, 1), Same(Canter, sand, 3), Same(Any, sand, 5)),
            new(GroundTypeMask.Rock, Same(Canter, stone, 1), Same(Any, stone, 2)),
            new(GroundTypeMask.Wood, Same(Canter, null, 0), Same(Any, chips, 2)),
            // A walking horse leaves turf as it is.
            new(GroundTypeMask.Grass | GroundTypeMask.Default, Same(Walk, null, 0), Slides(Canter, turf, clods, 3), Slides(Any, clods, clods, 5)),
        ];
        var all = new SceneObject("Hoof effects");
        foreach (var effect in (ReadOnlySpan<ParticleEffect>)[dust, lightDust, sand, stone, turf, clods, chips, splash, drops])
            all.Add(new SceneObject("Effect", turn: Angles.FromEuler(new(-90, 0, 0))) { effect });
        return all;
    }

    static FootfallFXSetup Same(float maxSpeed, ParticleEffect? effect, int count) => Slides(maxSpeed, effect, effect, count);
    static FootfallFXSetup Slides(float maxSpeed, ParticleEffect? effect, ParticleEffect? sliding, int count) => new(maxSpeed, 1, effect, effect, sliding, sliding, count);

    /// <summary>Grows while it fades.</summary>
    static ParticleEffect Cloud(uint from, uint to, float size, float life, float alpha) => new()
    {
        Rate = 0, InWorld = true, Most = 120, Life = new(life * 0.7f, life * 1.3f), Speed = new(0.15f, 0.6f), Size = new(size * 0.6f, size), Shape = new(EmitKind.Cone, new(0.2f), 110),
        ColourA = Colour.Hex(from, alpha), ColourB = Colour.Hex(to, alpha), SizeOverLife = new((0, 0.35f), (1, 1.4f)),
        ColourOverLife = new((0, Colour.White), (1, Colour.White with { A = 0 })), Gravity = new(0, 0.05f, 0), CastsShadow = false,
    };

    /// <summary>Flies up and falls.</summary>
    static ParticleEffect Bits(uint from, uint to, float size, float speed) => new()
    {
        Rate = 0, InWorld = true, Most = 160, Life = new(0.35f, 0.7f), Speed = new(speed * 0.4f, speed), Size = new(size * 0.5f, size), Shape = new(EmitKind.Cone, new(0.15f), 95),
        ColourA = Colour.Hex(from), ColourB = Colour.Hex(to), SizeOverLife = new((0, 1), (0.8f, 1), (1, 0)), Gravity = new(0, -9.8f, 0), CastsShadow = false,
    };
}
