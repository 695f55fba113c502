using Game;

/// <summary>Who stands where on a poster, and how the camera looks at them. Whoever has no pose stays away.</summary>
sealed class PosterPoseSet : Component
{
    /// <summary>What hangs down lies level behind, with its edge upright.</summary>
    static readonly Quaternion s_streaming = Angles.Look(Vector3.UnitX, Vector3.UnitZ);

    static readonly Vector3 s_clearOfFace = new(0, 0.2f, -0.14f);

    SceneObject? m_held;

    public PosterCharacterPose? AvatarPose { get; init; }
    public PosterCharacterPose? PrimaryHorsePose { get; init; }
    public PosterCharacterPose? SecondaryHorsePose { get; init; }
    public required VirtualCamera Camera { get; init; }
    public required SubjectFraming Framing { get; init; }
    /// <summary>What of the horses and the rider has to be in the picture.</summary>
    public HorseView HorseView { get; init; } = HorseView.All[HorsePortraitType.Body];
    public AvatarView AvatarView { get; init; } = AvatarView.All[AvatarPortraitType.Body];
    /// <summary>The rider sits on the first horse, wherever her own place is.</summary>
    public bool IsMounted { get; init; }
    /// <summary>A thing of the valley that the rider holds up.</summary>
    public string? InHand { get; init; }

    /// <summary>A cloth streams back from the hand.</summary>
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
