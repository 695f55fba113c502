using Game;

/// <summary>The yard of the ranch in the morning, with a horse that waits for its rider.</summary>
static class HubYard
{
    static readonly Vector2 s_place = new(204.7f, -13.1f), s_eye = new(199.6f, -18.2f), s_looksAt = new(207, -9.6f);

    /// <summary>Off until somebody looks at it.</summary>
    public static SceneObject Build(HorseLook look)
    {
        var horse = Game.Horses.Build(look);
        var animator = horse.Get<Animator>()!;
        // The ride below may stand still; the yard never does.
        animator.TimeKind = TimeKind.Real;
        foreach (var part in horse)
            if (part is Springs springs) springs.TimeKind = TimeKind.Real;
        horse.Transform.Place(On(s_place, 0), Angles.Yaw(252));
        horse.Add(new WaitingHorse { Animator = animator });
        return new("Yard", active: false)
        {
            horse,
            new SceneObject("View")
            {
                new VirtualCamera { Priority = 100, Lens = new(32, 0.1f, 3000) },
                new SlowView { Eye = On(s_eye, 1.25f), LooksAt = On(s_looksAt, 1.95f) },
            },
            new AloneInYard(),
        };
    }

    static Vector3 On(Vector2 place, float up) => Ground.Below(new(place.X, 1000, place.Y)) + new Vector3(0, up, 0);
}
