/// <summary>The yard in front of the stables in the valley, in which the selected horse stands.</summary>
static class StableYard
{
    static readonly Vector2 s_stable = new(198.4f, 3.4f);
    /// <summary>The direction in which the doors of the stables face.</summary>
    public const float Front = 140;

    /// <summary>
    /// Positions relative to the stables, as seen by someone who comes out of the doors: metres to the right and forward.
    /// </summary>
    static readonly Vector2 s_horse = new(1.5f, 5.3f), s_eye = new(1.2f, 13), s_looksAt = new(1.35f, 5);
    const float EyeHeight = 1.45f, LooksAtHeight = 1.2f, Turn = -62, FieldOfView = 34;

    /// <summary>On the ground in front of the doors.</summary>
    public static Vector3 HorsePlace => On(s_horse, 0);

    /// <summary>Builds the horse and its surroundings, inactive until it is shown.</summary>
    public static SceneObject Build(out Horse3DInstanceUI horse, out HorseModelComposite composite)
    {
        var body = Horses.Build(out horse);
        body.Transform.Place(On(s_horse, 0), Angles.Yaw(Front + Turn));
        body.Add(composite = new());
        body.Add(new DirtyCoat(horse));
        body.Add(new HorseAtHome { Animator = horse.Animator! });
        var boxes = new SceneObject("Boxes");
        body.Add(new HorsesInBoxes(horse, boxes));
        MenuTime.UseRealTime(body);
        return new("Stable yard", active: false)
        {
            body, boxes,
            new SceneObject("Dust", On(s_horse, 1.3f)) { Dust() },
            CameraSway.View(On(s_eye, EyeHeight), On(s_looksAt, LooksAtHeight), FieldOfView),
            new RidingHorseHider(),
        };
    }

    /// <summary>Dust in the sunlight.</summary>
    public static ParticleEffect Dust() => new()
    {
        Materials = { HoofSprites.Glint }, Loops = true, Prewarm = true, Duration = 12, Rate = 12, Most = 140, TimeKind = TimeKind.Real,
        CastsShadow = false, Shape = new(EmitKind.Box, new(6, 2.4f, 4)), Life = new(6, 11), Speed = new(0.02f, 0.09f),
        Size = new(0.02f, 0.05f), Gravity = new(0, -0.004f, 0), ColourA = Colour.Hex(0xFFE9B8), ColourB = Colour.Hex(0xFFD38A),
        ColourOverLife = new((0, new(1, 1, 1, 0)), (0.2f, Colour.White), (0.8f, Colour.White), (1, new(1, 1, 1, 0))),
    };

    static Vector3 On(Vector2 offset, float up) => Ground.At(s_stable, Front, offset, up);
}
