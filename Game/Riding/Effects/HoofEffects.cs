using static GameHorseFootfallVFXHandler;

/// <summary>
/// The particle effects of hooves, shared by all horses of a ride. The particles move with the horse for a moment; otherwise they would be
/// out of view immediately.
/// </summary>
static class HoofEffects
{
    const float Walk = 2.5f, Canter = 6.8f, Any = 100;

    /// <summary>The returned object contains the effects.</summary>
    public static SceneObject Build(out GroundTypeFootfallFXSetup[] setups)
    {
        ParticleEffect
            dust = Cloud(0xE0C49C, 0xF2E0C2, 1.15f, 0.75f, 0.62f), lightDust = Cloud(0xE0C49C, 0xF2E0C2, 0.55f, 0.8f, 0.3f),
            sand = Cloud(0xE8D6A8, 0xF8ECCC, 0.9f, 0.6f, 0.65f), stone = Cloud(0xC8C2B8, 0xE4E0D8, 0.5f, 0.5f, 0.3f),
            turf = Bits(0x46601E, 0x3A2A18, 0.11f, 3.4f), clods = Bits(0x2E2012, 0x44401C, 0.19f, 4.6f),
            grit = Bits(0x7A5A3A, 0xB08E64, 0.07f, 3.4f),
            rings = Rings(), foam = Foam(), spray = Spray(1, 3.2f), wash = Spray(0.5f, 1.5f), splash = Drops(4.8f), drops = Drops(2.6f);
        dust.Along = sand.Along = [(grit, 2)];
        clods.Along = [(turf, 5)];
        drops.Along = [(rings, 1), (foam, 1), (wash, 2)];
        splash.Along = [(rings, 1), (foam, 2), (spray, 4)];
        setups =
        [
            new(GroundTypeMask.Water, Same(Walk, drops, 10), Same(Canter, splash, 30), Same(Any, splash, 44)),
            new(GroundTypeMask.Trail, Same(Walk, lightDust, 1), Same(Canter, dust, 1), Same(Any, dust, 2)),
            new(GroundTypeMask.Sand, Same(Walk, lightDust, 1), Same(Canter, sand, 1), Same(Any, sand, 2)),
            new(GroundTypeMask.Rock, Same(Canter, stone, 1), Same(Any, stone, 2)),
            new(GroundTypeMask.Wood, Same(Canter, null, 0), Same(Any, grit, 2)),
            // A walking horse doesn't damage the grass.
            new(GroundTypeMask.Grass | GroundTypeMask.Default, Same(Walk, null, 0), Slides(Canter, turf, clods, 4),
                Slides(Any, clods, clods, 4)),
        ];
        var all = new SceneObject("Hoof effects");
        foreach (var effect in (ReadOnlySpan<ParticleEffect>)[dust, lightDust, sand, stone, turf, clods,
            grit, rings, foam, spray, wash, splash, drops])
        {
            (effect.Rate, effect.InWorld, effect.CastsShadow) = (0, true, false);
            all.Add(new SceneObject("Effect", turn: Angles.FromEuler(new(-90, 0, 0))) { effect });
        }
        return all;
    }

    static FootfallFXSetup Same(float maxSpeed, ParticleEffect? effect, int count) => Slides(maxSpeed, effect, effect, count);
    static FootfallFXSetup Slides(float maxSpeed, ParticleEffect? effect, ParticleEffect? sliding, int count) =>
        new(maxSpeed, 1, effect, effect, sliding, sliding, count);

    /// <summary>A cloud that grows while it fades out.</summary>
    static ParticleEffect Cloud(uint from, uint to, float size, float life, float alpha) => new()
    {
        Materials = { HoofSprites.Puff }, Most = 80, Life = new(life * 0.7f, life * 1.2f), Speed = new(1.1f, 1.8f),
        Size = new(size * 0.6f, size), Turned = true,
        Shape = new(EmitKind.Cone, new(0.25f), 110), Carried = 0.95f, Drag = 1, Gravity = new(0, 0.3f, 0),
        ColourA = Colour.Hex(from, alpha), ColourB = Colour.Hex(to, alpha), SizeOverLife = new((0, 0.3f), (0.25f, 0.85f), (1, 1.2f)),
        ColourOverLife = Fading(0.15f),
    };

    /// <summary>Small pieces that fly up and fall down.</summary>
    static ParticleEffect Bits(uint from, uint to, float size, float speed) => new()
    {
        Materials = { HoofSprites.Clod }, Most = 120, Life = new(0.45f, 0.8f), Speed = new(speed * 0.5f, speed),
        Size = new(size * 0.45f, size), Turned = true,
        Shape = new(EmitKind.Cone, new(0.15f), 60), Carried = 0.82f, Gravity = new(0, -9.8f, 0),
        ColourA = Colour.Hex(from), ColourB = Colour.Hex(to), SizeOverLife = new((0, 1), (0.8f, 1), (1, 0)),
    };

    static ParticleEffect Drops(float speed) => new()
    {
        Materials = { HoofSprites.Drop }, Most = 320, Life = new(speed * 0.1f, speed * 0.17f), Speed = new(speed * 0.4f, speed),
        Size = new(0.018f, 0.045f), Streak = 0.014f,
        Shape = new(EmitKind.Cone, new(0.3f), 80), Carried = 0.7f, Gravity = new(0, -9.8f, 0),
        ColourA = Colour.Hex(0xD8EEF8, 0.7f), ColourB = Colour.White, ColourOverLife = Fading(0.7f),
    };

    /// <summary>The white spray between drops of water.</summary>
    static ParticleEffect Spray(float size, float speed) => new()
    {
        Materials = { HoofSprites.Spray }, Most = 60, Life = new(speed * 0.1f + 0.12f, speed * 0.15f + 0.15f),
        Speed = new(speed * 0.5f, speed), Size = new(size * 0.6f, size), Turned = true,
        Shape = new(EmitKind.Cone, new(0.25f), 70), Carried = 0.65f, Gravity = new(0, -7, 0),
        ColourA = Colour.Hex(0xE6F4FA, 0.8f), ColourB = Colour.White, SizeOverLife = new((0, 0.35f), (0.4f, 0.9f), (1, 1.2f)),
        ColourOverLife = Fading(0.35f),
    };

    /// <param name="size">Of the largest rings, in metres.</param>
    public static ParticleEffect Rings(float size = 3) => new()
    {
        Materials = { HoofSprites.Ring }, Most = 24, Life = new(1.4f, 1.9f), Speed = 0, Size = new(size * 0.73f, size),
        Turned = true, Lies = true,
        ColourA = Colour.White with { A = 0.6f }, ColourB = Colour.Hex(0xDCF0F8, 0.5f),
        SizeOverLife = new((0, 0.12f), (0.3f, 0.5f), (1, 1)), ColourOverLife = Fading(0.1f),
    };

    /// <summary>Foam that stays behind on the water.</summary>
    static ParticleEffect Foam() => new()
    {
        Materials = { HoofSprites.Spray }, Most = 40, Life = new(1, 1.6f), Speed = 0, Size = new(0.9f, 1.5f), Turned = true, Lies = true,
        Shape = new(EmitKind.Cone, new(0.4f)),
        ColourA = Colour.White with { A = 0.75f }, ColourB = Colour.Hex(0xE6F4FA, 0.6f),
        SizeOverLife = new((0, 0.4f), (0.2f, 0.75f), (1, 1.1f)), ColourOverLife = Fading(0.2f),
    };

    static Gradient Fading(float from) => new((0, Colour.White), (from, Colour.White), (1, Colour.White with { A = 0 }));
}
