/// <summary>The poses and positions of the figures on a poster, and the camera angle. Figures without a pose are hidden.</summary>
sealed class PosterPoseSet : Component
{
    /// <summary>The rotation of a flag that streams backwards: horizontal, with its edge upright.</summary>
    static readonly Quaternion s_streaming = Angles.Look(Vector3.UnitX, Vector3.UnitZ);

    /// <summary>The middle of the flag's edge, from the hand: behind the arm, and low enough to stay in the picture.</summary>
    static readonly Vector3 s_behindArm = new(0, -0.13f, -0.1f);
    /// <summary>A flag of a race is larger than the rider's upper body.</summary>
    const float SizeInHand = 0.55f;

    SceneObject? m_held;

    public PosterCharacterPose? AvatarPose { get; init; }
    public PosterCharacterPose? PrimaryHorsePose { get; init; }
    public PosterCharacterPose? SecondaryHorsePose { get; init; }
    public required VirtualCamera Camera { get; init; }
    public required SubjectFraming Framing { get; init; }
    /// <summary>The parts of the horses and the rider that must be in the picture.</summary>
    public HorseView HorseView { get; init; } = HorseView.All[HorsePortraitType.Body];
    public AvatarView AvatarView { get; init; } = AvatarView.All[AvatarPortraitType.Body];
    /// <summary>Whether the rider sits on the first horse; the rider's own position is ignored then.</summary>
    public bool IsMounted { get; init; }
    /// <summary>The name of a prop that the rider holds up.</summary>
    public string? InHand { get; init; }

    /// <summary>Puts the prop into the hand, with its cloth streaming backwards.</summary>
    public void PutInHand(Vector3 hand, Quaternion horse)
    {
        const float sinks = 14;
        if (InHand == null) return;
        if (m_held == null)
        {
            Owner.Add(m_held = Props.Visible(InHand));
            m_held.Transform.LocalScale = new(SizeInHand);
            Studio.Enter(m_held, Studio.Posters);
        }
        m_held.Transform.Place(hand + Vector3.Transform(s_behindArm, horse), horse * Angles.FromEuler(new(-sinks, 0, 0)) * s_streaming);
    }
}
