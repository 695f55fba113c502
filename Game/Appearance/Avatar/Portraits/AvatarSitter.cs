using RiderMotion;

/// <summary>A posed figure of a person, for portraits and posters.</summary>
sealed class AvatarSitter : Sitter
{
    readonly AvatarBody m_body;

    public AvatarSitter(string studio) : base(Avatars.Build(isPortrait: true))
    {
        Studio.Enter(Subject, studio);
        m_body = Subject.Get<AvatarBody>()!;
        // Blinking is off, so that the eyes aren't closed in the picture.
        m_body.Enabled = false;
        Subject.Add(Animator = new() { Root = m_body.Bones[0].Parent });
    }

    protected override Animator Animator { get; }

    /// <summary>The centres of the closed fists, in the world.</summary>
    public (Vector3 Left, Vector3 Right) Hands => (RiderSeat.Grip(m_body.Bones, Bone.HandL), RiderSeat.Grip(m_body.Bones, Bone.HandR));

    public Mood Mood { set => m_body.Mood = value; }

    public Avatar3DInstance Instance => Subject.Get<Avatar3DInstance>()!;

    /// <summary>Places the stirrups below the feet.</summary>
    public void TakeIrons(Transform saddle, Transform left, Transform right)
    {
        foreach (var (iron, foot) in new[] { (left, Bone.FootL), (right, Bone.FootR) })
        {
            var bone = m_body.Bones[(int)foot];
            iron.Place(Vector3.Transform(Astride.Sole(foot), bone.ToWorld), Quaternion.Slerp(saddle.Rotation, bone.Rotation, 0.45f));
        }
    }

    /// <summary>Adds the points of the body that must be visible to the framing of the camera.</summary>
    public void Fill(SubjectFraming view, AvatarView part)
    {
        foreach (var (bone, place, radius) in part.Marks)
            view.Add(Vector3.Transform(place - Skeleton.Joint[(int)bone], m_body.Bones[(int)bone].ToWorld), radius);
    }
}
