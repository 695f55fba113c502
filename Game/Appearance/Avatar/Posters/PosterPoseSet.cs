using Game;

/// <summary>The poses and positions of the figures on a poster, and the camera angle. Figures without a pose are hidden.</summary>
sealed class PosterPoseSet : Component
{
    /// <summary>The rotation of a flag that streams backwards: horizontal, with its edge upright.</summary>
    static readonly Quaternion s_streaming = Angles.Look(Vector3.UnitX, Vector3.UnitZ);

    static readonly Vector3 s_clearOfFace = new(0, 0.2f, -0.14f);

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
            Studio.Enter(m_held, Studio.Posters);
        }
        m_held.Transform.Place(hand + Vector3.Transform(s_clearOfFace, horse), horse * Angles.FromEuler(new(-sinks, 0, 0)) * s_streaming);
    }
}
