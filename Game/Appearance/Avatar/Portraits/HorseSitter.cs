using HorseMotion;

namespace Game;

/// <summary>A horse who sits for pictures.</summary>
sealed class HorseSitter : Sitter
{
    /// <summary>
    /// The tail of a horse that lies down lies on the floor, which is a ball so large that it is as good as flat. It falls off a little
    /// behind her, or a tail that hangs straight down would not know where to go.
    /// </summary>
    static readonly Vector3 s_floor = new(0, -40, 3), s_behind = new(0, 0, -1);

    const float Raised = 0.3f;

    readonly HorseSteps m_steps;
    readonly Transform m_trunk;

    public HorseSitter(string studio) : base(Horses.Build(out Horse3DInstanceUI instance))
    {
        Instance = instance;
        Studio.Enter(Subject, studio);
        m_steps = Subject.GetBelow<HorseSteps>()!;
        // Nobody blinks in her picture.
        Subject.GetBelow<HorseBlink>()!.Enabled = false;
        m_trunk = Bone(HorseMotion.Bone.Trunk);
        var hair = new List<Springs>();
        Subject.GetAllBelow(hair);
        foreach (var springs in hair) springs.Shapes.Add(new(Subject.Transform, s_floor, s_floor, Vector3.Distance(s_floor, s_behind)));
    }

    public Horse3DInstanceUI Instance { get; }
    protected override Animator Animator => Instance.Animator!;
    /// <summary>Against a riding horse.</summary>
    float Size => m_steps.Frame.Size;

    public override void Settle()
    {
        base.Settle();
        Subject.GetBelow<HorseReins>()?.ComeToRest();
    }

    /// <summary>Puts a person who sits into the saddle, with her feet in the irons and the reins in her hands.</summary>
    public void Carry(AvatarSitter rider)
    {
        var saddle = Bone(HorseMotion.Bone.Seat);
        // On a horse that leans into a turn she leans with it.
        var (subject, ahead) = (Subject.Transform.Rotation, saddle.Forward);
        float heading = Angles.Heading(Vector3.Transform(ahead, Quaternion.Conjugate(subject)));
        rider.Subject.Transform.Place(saddle.Position, subject * Angles.Yaw(heading));
        rider.TakeIrons(saddle, Bone(HorseMotion.Bone.StirrupL), Bone(HorseMotion.Bone.StirrupR));
        if (Subject.GetBelow<HorseReins>() is not { } reins) return;
        var (left, right) = rider.Hands;
        // A hand that waves has left the reins to the other.
        if (right.Y > left.Y + Raised) right = left;
        reins.Hold(left, right, slack: 0.06f, taken: 1);
        reins.Hang();
    }

    /// <summary>Lets the stirrups down for a rider, or runs them up.</summary>
    public void SetRidden(bool isRidden)
    {
        Instance.IsRidden = isRidden;
        if (!isRidden) Subject.GetBelow<HorseReins>()?.Hold(default, default, slack: 0, taken: 0);
    }

    /// <summary>Tells a view what of her has to be in it.</summary>
    public void Fill(SubjectFraming view, HorseView part)
    {
        foreach (var (bone, place, radius) in part.Marks)
        {
            var fromJoint = (place - Skeleton.Joint[(int)bone]) * Size;
            view.Add(Vector3.Transform(fromJoint, Bone(bone).ToWorld), radius * Size);
        }
    }

    /// <summary>The clip was drawn for a riding horse; others stand as high as their legs are long.</summary>
    protected override void Pose(AnimationPoseLayer[] pose)
    {
        base.Pose(pose);
        m_trunk.LocalPosition *= Size;
    }

    Transform Bone(Bone bone) => Animator.Transform.Find(Skeleton.Path[(int)bone])!;
}
