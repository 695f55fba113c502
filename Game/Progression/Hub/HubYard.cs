using Game;

/// <summary>The yard of the ranch in the morning, with a horse that waits for its rider.</summary>
static class HubYard
{
    static readonly Vector2 s_place = new(203.45f, -8.15f), s_eye = new(202, -13), s_looksAt = new(203.5f, -8.15f);

    /// <summary>Off until somebody looks at it.</summary>
    public static SceneObject Build(HorseLook look)
    {
        var horse = Game.Horses.Build(look);
        var animator = horse.Get<Animator>()!;
        // The ride below may stand still; the yard never does.
        animator.TimeKind = TimeKind.Real;
        foreach (var part in horse)
            if (part is Springs springs) springs.TimeKind = TimeKind.Real;
        horse.Transform.Place(On(s_place, 0), Angles.Yaw(133));
        horse.Add(new WaitingHorse { Animator = animator });
        return new("Yard", active: false)
        {
            horse,
            new SceneObject("View")
            {
                new VirtualCamera { Priority = 100, Lens = new(40, 0.1f, 3000) },
                new SlowView { Eye = On(s_eye, 1.32f), LooksAt = On(s_looksAt, 1.45f) },
            },
            new AloneInYard(),
        };
    }

    static Vector3 On(Vector2 place, float up) => Ground.Below(new(place.X, 1000, place.Y)) + new Vector3(0, up, 0);
}
