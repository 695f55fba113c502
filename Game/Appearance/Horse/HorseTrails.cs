/// <summary>Builds the sprint trails, in white; each trail sets its own colours.</summary>
static class HorseTrails
{
    /// <summary>The centre of the area behind the horse where particles appear.</summary>
    static readonly Vector3 s_behind = new(0, 0.85f, -1.35f);
    /// <summary>The size of that area. It is long enough that there are no gaps between two frames.</summary>
    static readonly Vector3 s_broad = new(0.35f, 0.6f, 1.3f);

    /// <summary>In menus, the trail is thin and behind the horse, so that it doesn't hide the tack.</summary>
    public static SceneObject Build()
    {
        SceneObject game = Version("In the level", 150, new(0.3f, 0.7f), s_behind, s_broad, inWorld: true, out var ridden),
            preview = Version("In menus", 70, new(0.1f, 0.26f), new(0, 0.8f, -1.5f), new(0.1f, 0.22f, 1.3f), inWorld: false, out var shown);
        return new("Trail", layer: "Horse")
        {
            game, preview,
            new HorseSprintTrailEffect
            {
                GameVersion = game, PreviewVersion = preview, GameTrailData = ridden, PreviewTrailData = shown,
                SpeedOpacityCurve = new((0, 0), (0.35f, 0.25f), (0.8f, 1)), SpeedEmmisionCurve = new((0, 0.1f), (1, 1)),
                PreviewAlphaOffset = 10,
            },
        };
    }

    /// <param name="size">Of the soft lights, in metres.</param>
    static SceneObject Version(
        string name, float rate, MinMax size, Vector3 at, Vector3 broad, bool inWorld, out HorseSprintTrailEffect.TrailData trail)
    {
        var glow = new ParticleEffect
        {
            Materials = { HoofSprites.Glow }, Rate = rate, Most = 240, Life = new(0.7f, 1.4f), Speed = new(0, 0.3f),
            Size = size, Carried = 0.3f, Shape = new(EmitKind.Box, broad), SizeOverLife = new((0, 0.5f), (0.3f, 1), (1, 0.2f)),
        };
        var sparkles = new ParticleEffect
        {
            Materials = { HoofSprites.Glint }, Rate = rate * 0.8f, Most = 140, Life = new(0.5f, 1.6f), Speed = new(0.1f, 0.7f),
            Size = new(0.04f, 0.13f), Turned = true, Shape = new(EmitKind.Box, broad), Gravity = new(0, -0.4f, 0),
            SizeOverLife = new((0, 0), (0.2f, 1), (0.5f, 0.35f), (0.7f, 1), (1, 0)),
        };
        foreach (var effect in (ReadOnlySpan<ParticleEffect>)[glow, sparkles])
        {
            (effect.InWorld, effect.Loops, effect.CastsShadow) = (inWorld, true, false);
            effect.ColourOverLife = new((0, new(1, 1, 1, 0)), (0.05f, Colour.White), (0.6f, Colour.White), (1, new(1, 1, 1, 0)));
        }
        trail = new(glow, [sparkles]);
        return new(name, at, layer: "Horse", active: false) { glow, new SceneObject("Sparkles", layer: "Horse") { sparkles } };
    }
}
