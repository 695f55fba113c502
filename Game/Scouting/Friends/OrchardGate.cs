using HorseMotion;

/// <summary>A befriended horse that waits at the gate of the orchard to be taken home.</summary>
static class OrchardGate
{
    /// <summary>Positions in the valley. The horse stands in the open gate.</summary>
    static readonly Vector2 s_horse = new(241.6f, 56.4f), s_eye = new(233.4f, 54.4f), s_looksAt = new(241.4f, 56.2f);
    const float EyeHeight = 1.5f, LooksAtHeight = 1.2f, Heading = 222, FieldOfView = 34;

    /// <summary>Builds the horse and its surroundings, inactive until the screen is opened.</summary>
    /// <param name="leaves">The leaves in its coat, which must be hidden while only the outline of the horse is shown.</param>
    public static SceneObject Build(out Horse3DInstanceUI horse, out HorseModelComposite composite, out SceneObject leaves)
    {
        var body = Horses.Build(out horse);
        horse.TackHidden = true;
        horse.Animator!.Set = HorseMotions.AtHome;
        PutBack(body.Transform);
        body.Add(composite = new());
        body.Add(new DirtyCoat(horse) { IsWild = true });
        body.Add(leaves = LeavesInCoat.Build(horse));
        body.Add(new HorseAtHome { Animator = horse.Animator! });
        MenuTime.UseRealTime(body);
        return new("Orchard gate", active: false)
        {
            body,
            new SceneObject("Dust", Ground.At(s_horse, 1.3f)) { StableYard.Dust() },
            CameraSway.View(Ground.At(s_eye, EyeHeight), Ground.At(s_looksAt, LooksAtHeight), FieldOfView),
            new RidingHorseHider(),
        };
    }

    public static void PutBack(Transform horse) => horse.Place(Ground.At(s_horse), Angles.Yaw(Heading));
}
