using RiderMotion;

/// <summary>A point on a standing person that must be in the picture, with a radius around it.</summary>
readonly record struct AvatarMark(Bone Bone, Vector3 Place, float Radius);

/// <summary>The camera angle for one type of portrait of a person, and what must be in the picture.</summary>
/// <param name="Turn">Degrees by which the camera stands to the person's right; 0 is straight in front.</param>
/// <param name="Down">Degrees by which the camera looks down.</param>
sealed record AvatarView(float Turn, float Down, float FieldOfView, params AvatarMark[] Marks)
{
    static readonly AvatarMark[]
        s_bust =
        [
            new(Bone.Head, new(0, 1.58f, 0), 0.13f), new(Bone.Head, new(0, 1.47f, 0.02f), 0.10f),
            new(Bone.Chest, new(0, 1.36f, 0), 0.14f),
        ],
        s_whole =
        [
            .. s_bust, .. Both(Bone.HandR, new(0.16f, 0.76f, 0), 0.07f), .. Both(Bone.ForearmR, new(0.16f, 1.07f, 0), 0.06f),
            .. Both(Bone.FootR, new(0.10f, 0.04f, 0.05f), 0.10f),
        ],
        // Both points have no radius and fixed heights, so that all people are shown at the same scale in a conversation.
        s_talk = [new(Bone.Head, new(0, 1.754f, 0), 0), new(Bone.Hips, new(0, 0.915f, 0), 0)];

    public static readonly Dictionary<AvatarPortraitType, AvatarView> All = new()
    {
        [AvatarPortraitType.Head] = new(14, 1, 14, s_bust),
        [AvatarPortraitType.Body] = new(20, 2, 14, s_whole),
        [AvatarPortraitType.Talk] = new(-PortraitMoods.BodyTurn, 0, 10, s_talk),
    };

    public SceneObject Build(string studio, out VirtualCamera view, out SubjectFraming framing) =>
        new("View", turn: Angles.FromEuler(new(Down, Turn + 180, 0)), layer: studio)
        {
            new VirtualCamera { Lens = new(FieldOfView, 0.2f, 60), Moves = { new SubjectFraming().As(out framing) } }.As(out view),
        };

    /// <summary>Frames a moving person as in a standing pose.</summary>
    public void Fill(SubjectFraming view, Transform person)
    {
        view.Clear();
        foreach (var (_, place, radius) in Marks) view.Add(Vector3.Transform(place, person.ToWorld), radius);
    }

    static IEnumerable<AvatarMark> Both(Bone right, Vector3 place, float radius)
    {
        yield return new(right, place, radius);
        yield return new(Skeleton.Other(right), Skeleton.Flip(place), radius);
    }
}
