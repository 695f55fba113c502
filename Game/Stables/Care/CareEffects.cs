/// <summary>Particle effects for caring for a horse: hair and dust, sparkles on a clean coat, hearts.</summary>
static class CareEffects
{
    static readonly Gradient s_fades = new((0, Colour.White), (0.55f, Colour.White), (1, new(1, 1, 1, 0)));

    /// <summary>A burst of sparkles for a cleaned patch of the coat; removes itself.</summary>
    public static SceneObject Sparkles(Vector3 at, Quaternion turn) => Burst("Sparkles", at, turn, new ParticleEffect
    {
        Materials = { HoofSprites.Glint }, Duration = 0.4f, Rate = 46, Most = 40, Shape = new(EmitKind.Ball, new(0.13f)),
        Life = new(0.5f, 1), Speed = new(0.04f, 0.18f), Size = new(0.03f, 0.075f), Gravity = new(0, 0.12f, 0),
        ColourA = Colour.Hex(0xFFF6D8), ColourB = Colour.Hex(0xFFD98A), ColourOverLife = s_fades,
        SizeOverLife = new((0, 0.2f), (0.25f, 1), (1, 0.3f)),
    });

    /// <summary>Hearts for a pat, or all around the horse when a game is completed.</summary>
    public static SceneObject Hearts(Vector3 at, int count = 9, float spread = 0.08f) => Burst("Hearts", at, Quaternion.Identity,
        new ParticleEffect
        {
            Materials = { HoofSprites.Heart }, Duration = 0.35f, Rate = count / 0.35f, Most = count + 4,
            Shape = new(EmitKind.Ball, new(spread)),
            Life = new(1.1f, 1.8f), Speed = new(0.05f, 0.16f), Size = new(0.05f, 0.11f), Gravity = new(0, 0.34f, 0), Drag = 0.8f,
            ColourA = Colour.Hex(0xF2788A), ColourB = Colour.Hex(0xD4475C), ColourOverLife = s_fades,
            SizeOverLife = new((0, 0.1f), (0.2f, 1), (1, 0.8f)),
        });

    /// <summary>Dust and loose hair below the comb.</summary>
    public static ParticleEffect Dust() => new()
    {
        Materials = { HoofSprites.Puff }, Loops = true, Rate = 30, Most = 60, TimeKind = TimeKind.Real, InWorld = true, CastsShadow = false,
        Shape = new(EmitKind.Ball, new(0.05f)), Life = new(0.5f, 1.1f), Speed = new(0.05f, 0.22f), Size = new(0.04f, 0.12f),
        Gravity = new(0, -0.16f, 0), Drag = 1.2f, Turned = true,
        ColourA = new(0.76f, 0.66f, 0.52f, 0.5f), ColourB = new(0.55f, 0.45f, 0.34f, 0.55f), ColourOverLife = s_fades,
        SizeOverLife = new((0, 0.5f), (1, 1.6f)),
    };

    static SceneObject Burst(string name, Vector3 at, Quaternion turn, ParticleEffect effect)
    {
        effect.TimeKind = TimeKind.Real;
        effect.CastsShadow = false;
        effect.DeactivatesAtEnd = effect.InWorld = true;
        return new(name, at, turn) { effect };
    }
}
