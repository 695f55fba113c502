using HorseMotion;

/// <summary>A posed figure of a horse, for portraits and posters.</summary>
sealed class HorseSitter : Sitter
{
    /// <summary>The centre of a ball so large that its top is a nearly flat floor, on which the tail of a lying horse rests.</summary>
    static readonly Vector3 s_floor = new(0, -40, 3);
    /// <summary>
    /// A point of the floor behind the horse. It slopes down slightly there, so that a tail hanging down moves to that side.
    /// </summary>
    static readonly Vector3 s_behind = new(0, 0, -1);

    const float Raised = 0.3f;

    readonly HorseSteps m_steps;
    readonly Transform m_trunk;

    public HorseSitter(string studio) : base(Horses.Build(out Horse3DInstanceUI instance))
    {
        Instance = instance;
        Studio.Enter(Subject, studio);
        m_steps = Subject.GetBelow<HorseSteps>()!;
        // Blinking is off, so that the eyes aren't closed in the picture.
        Subject.GetBelow<HorseBlink>()!.Enabled = false;
        m_trunk = Bone(HorseMotion.Bone.Trunk);
        var hair = new List<Springs>();
        Subject.GetAllBelow(hair);
        foreach (var springs in hair) springs.Shapes.Add(new(Subject.Transform, s_floor, s_floor, Vector3.Distance(s_floor, s_behind)));
    }

    public Horse3DInstanceUI Instance { get; }
    protected override Animator Animator => Instance.Animator!;
    /// <summary>The horse's size in relation to a riding horse.</summary>
    float Size => m_steps.Frame.Size;

    public override void Settle()
    {
        base.Settle();
        Subject.GetBelow<HorseReins>()?.ComeToRest();
    }

    /// <summary>Puts a sitting person into the saddle, with the feet in the stirrups and the reins in the hands.</summary>
    public void Carry(AvatarSitter rider)
    {
        var saddle = Bone(HorseMotion.Bone.Seat);
        // The rider leans with the horse's body and faces where the saddle points.
        var (subject, ahead) = (Subject.Transform.Rotation, saddle.Forward);
        float heading = Angles.Heading(Vector3.Transform(ahead, Quaternion.Conjugate(subject)));
        rider.Subject.Transform.Place(saddle.Position, subject * Angles.Yaw(heading));
        rider.TakeIrons(saddle, Bone(HorseMotion.Bone.StirrupL), Bone(HorseMotion.Bone.StirrupR));
        if (Subject.GetBelow<HorseReins>() is not { } reins) return;
        var (left, right) = rider.Hands;
        // When the right hand is raised to wave, the left one holds both reins.
        if (right.Y > left.Y + Raised) right = left;
        reins.Hold(left, right, slack: 0.06f, taken: 1);
        reins.Hang();
    }

    /// <summary>Lowers the stirrups for a rider, or pulls them up when there is none.</summary>
    public void SetRidden(bool isRidden)
    {
        Instance.IsRidden = isRidden;
        if (!isRidden) Subject.GetBelow<HorseReins>()?.Hold(default, default, slack: 0, taken: 0);
    }

    /// <summary>Adds the points of the horse that must be visible to the framing of the camera.</summary>
    public void Fill(SubjectFraming view, HorseView part)
    {
        foreach (var (bone, place, radius) in part.Marks)
        {
            var fromJoint = (place - Skeleton.Joint[(int)bone]) * Size;
            view.Add(Vector3.Transform(fromJoint, Bone(bone).ToWorld), radius * Size);
        }
    }

    /// <summary>The clips were made for a riding horse, so the height of the trunk is scaled to this horse's size.</summary>
    protected override void Pose(AnimationPoseLayer[] pose)
    {
        base.Pose(pose);
        m_trunk.LocalPosition *= Size;
    }

    Transform Bone(Bone bone) => Animator.Transform.Find(Skeleton.Path[(int)bone])!;
}
