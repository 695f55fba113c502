using RiderMotion;

namespace Game;

/// <summary>A person who sits for pictures.</summary>
sealed class AvatarSitter : Sitter
{
    readonly AvatarBody m_body;

    public AvatarSitter(string studio) : base(Avatars.Build(isPortrait: true))
    {
        Studio.Enter(Subject, studio);
        m_body = Subject.Get<AvatarBody>()!;
        // Nobody blinks in her picture.
        m_body.Enabled = false;
        Subject.Add(Animator = new() { Root = m_body.Bones[0].Parent });
    }

    protected override Animator Animator { get; }

    /// <summary>The middles of her closed fists.</summary>
    public (Vector3 Left, Vector3 Right) Hands => (RiderSeat.Grip(m_body.Bones, Bone.HandL), RiderSeat.Grip(m_body.Bones, Bone.HandR));

    public Mood Mood { set => m_body.Mood = value; }

    public Avatar3DInstance Instance => Subject.Get<Avatar3DInstance>()!;

    /// <summary>Hangs the irons under her feet.</summary>
    public void TakeIrons(Transform saddle, Transform left, Transform right)
    {
        foreach (var (iron, foot) in new[] { (left, Bone.FootL), (right, Bone.FootR) })
        {
            var bone = m_body.Bones[(int)foot];
            iron.Place(Vector3.Transform(Astride.Sole(foot), bone.ToWorld), Quaternion.Slerp(saddle.Rotation, bone.Rotation, 0.45f));
        }
    }

    /// <summary>Tells a view what of her has to be in it.</summary>
    public void Fill(SubjectFraming view, AvatarView part)
    {
        foreach (var (bone, place, radius) in part.Marks)
            view.Add(Vector3.Transform(place - Skeleton.Joint[(int)bone], m_body.Bones[(int)bone].ToWorld), radius);
    }
}
