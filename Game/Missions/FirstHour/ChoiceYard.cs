using HorseMotion;

/// <summary>The scene in which a new player looks at the horses to choose from, one at a time.</summary>
static class ChoiceYard
{
    static readonly Vector2 s_place = new(164.8f, -33.4f), s_eye = new(158.9f, -38.1f), s_looksAt = new(166.9f, -32.3f);
    const float Turn = 262, FieldOfView = 36;

    /// <summary>Built inactive, like the horses.</summary>
    public static SceneObject Build(IReadOnlyList<Horse3DInstanceUI> horses, out ChoiceView view)
    {
        var sway = new CameraSway
        {
            Eye = LetterFilm.On(s_eye.X, s_eye.Y, 1.45f), LooksAt = LetterFilm.On(s_looksAt.X, s_looksAt.Y, 1.3f),
        };
        var yard = new SceneObject("Choice", active: false)
        {
            new SceneObject("View")
            {
                new VirtualCamera { Priority = 120, Lens = new(FieldOfView, 0.1f, 3000) },
                (view = new(sway)), sway,
            },
            new RidingHorseHider(),
        };
        foreach (var horse in horses)
        {
            var place = horse.Owner;
            place.Transform.Place(LetterFilm.On(s_place.X, s_place.Y), Angles.Yaw(Turn));
            horse.Animator!.Set = HorseMotions.AtHome;
            place.Add(new WaitingHorse { Animator = horse.Animator });
            yard.Add(place);
        }
        MenuTime.UseRealTime(yard);
        return yard;
    }
}
