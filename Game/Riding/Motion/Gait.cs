namespace HorseMotion;

/// <summary>
/// The footfalls and the posture of a gait at its usual speed. Times are shares of a stride, which begins when the right hind hoof is
/// placed.
/// </summary>
record Gait(string Name, float Speed, float Stride, float RightFore, float LeftFore, float RightHind, float LeftHind)
{
    public float Slowest { get; init; }
    public float Fastest { get; init; }
    /// <summary>How much shorter in time the strides get when the speed increases.</summary>
    public float Quicken { get; init; } = 0.25f;
    public float Turn { get; init; }

    public float ForeLift { get; init; } = 0.09f;
    public float HindLift { get; init; } = 0.055f;
    /// <summary>How far the forelegs swing forward before they land, and the hind legs backwards after pushing off, from 0 to 1.</summary>
    public float Fling { get; init; }
    /// <summary>The distance of the hooves from the middle line.</summary>
    public float Track { get; init; } = 0.12f;
    public float Sink { get; init; } = 0.02f;
    /// <summary>
    /// The longest share of a stride for which a hoof stays on the ground, at any speed. In trot and canter it is small enough that all
    /// hooves leave the ground.
    /// </summary>
    public float LongestStand { get; init; } = 0.65f;

    /// <summary>How much the trunk tips in a walk, when the front and the back alternately move over a straight leg.</summary>
    public float Vault { get; init; }
    /// <summary>How much the body rocks from the hind legs to the leading foreleg.</summary>
    public float Rock { get; init; }
    /// <summary>By how many degrees the neck is lowered and the nose is pulled in, relative to the standing horse.</summary>
    public float Neck { get; init; }
    public float Nose { get; init; }
    public float Nod { get; init; }
    public int NodBeats { get; init; } = 1;
    public float BackFlex { get; init; }
    /// <summary>How far hips, belly and tail swing to the sides.</summary>
    public float Sway { get; init; }
    public float Tail { get; init; }

    /// <summary>The positions of the toes in the middle of their time on the ground, relative to the point below the horse.</summary>
    public const float ForeMiddle = 0.48f, HindMiddle = -0.59f;

    /// <summary>
    /// The distance in metres that the body moves while a hoof is on the ground. It is the same at every speed, since it depends on the
    /// length of the legs.
    /// </summary>
    const float Reach = 1.2f;

    public static readonly Gait
        Walk = new("walk", 1.6f, 1.10f, 0.25f, 0.75f, 0, 0.5f)
        {
            Slowest = 0.8f, Fastest = 2.2f, Quicken = 0.45f, Fling = 0.15f, Vault = 2.6f,
            Neck = 17, Nose = 8, Nod = 6, NodBeats = 2, BackFlex = 1, Sway = 1.8f, Tail = 6,
        },
        Trot = new("trot", 3.6f, 0.74f, 0.5f, 1, 0, 0.5f)
        {
            Slowest = 2.6f, Fastest = 5, ForeLift = 0.21f, HindLift = 0.14f, Fling = 0.45f, Track = 0.10f, Sink = 0.035f,
            LongestStand = 0.47f, Neck = 8, Nose = 17, Nod = 1.5f, NodBeats = 2, BackFlex = 1, Sway = 1.2f, Tail = 20,
        },
        Canter = new("canter", 5.5f, 0.59f, 0.28f, 0.53f, 0, 0.26f)
        {
            Slowest = 4.2f, Fastest = 7.5f, ForeLift = 0.26f, HindLift = 0.16f, Fling = 0.55f, Track = 0.09f, Sink = 0.04f, Rock = 3,
            LongestStand = 0.42f, Neck = 10, Nose = 13, Nod = 6, BackFlex = 7, Sway = 1.1f, Tail = 30,
        },
        Gallop = new("gallop", 10, 0.46f, 0.36f, 0.53f, 0, 0.13f)
        {
            Slowest = 8, Fastest = 14, Quicken = 0.35f, ForeLift = 0.34f, HindLift = 0.26f, Fling = 1,
            Track = 0.07f, Sink = 0.05f, Rock = 2,
            Neck = 23, Nose = 0, Nod = 7, BackFlex = 11, Sway = 0.9f, Tail = 44,
        },
        Back = new("back up", -0.8f, 1.25f, 0.46f, 0.96f, 0, 0.5f)
        {
            Slowest = -0.8f, Fastest = -0.8f, ForeLift = 0.07f, HindLift = 0.06f, Sink = 0.03f, Neck = 5, Nose = 22, Sway = 1,
        },
        TurnRight = new("turn", 0, 1.3f, 0.25f, 0.75f, 0, 0.5f)
        {
            Turn = 0.8f, ForeLift = 0.07f, HindLift = 0.05f, Neck = 10, Nose = 11, Sway = 0.8f,
        };

    /// <summary>The same gait at another speed.</summary>
    public Gait At(float speed) => this with { Speed = speed, Stride = StrideAt(speed) };

    public float StrideAt(float speed) => speed == Speed ? Stride : Stride * MathF.Pow(speed / Speed, -Quicken);

    /// <summary>The share of a stride for which a hoof is on the ground.</summary>
    public float StandAt(float speed) => MathF.Min(LongestStand, Reach / MathF.Abs(speed * StrideAt(speed)));
    public float Stand => StandAt(Speed);

    public float Pace(float speed) => Math.Clamp(speed, Slowest, Fastest);

    public float Strike(Hoof hoof) => hoof switch
    {
        Hoof.RightFore => RightFore, Hoof.LeftFore => LeftFore, Hoof.RightHind => RightHind, _ => LeftHind,
    };
}
