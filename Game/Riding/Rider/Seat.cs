namespace RiderMotion;

/// <summary>How a rider sits in a gait. Lengths are in metres, angles in degrees.</summary>
/// <param name="Up">How far the hips are above the sitting position; Ahead is how far in front of it.</param>
/// <param name="Bow">How far the rider bends forward at the hips.</param>
/// <param name="Give">How far the upper arms are moved forward from the vertical.</param>
/// <param name="Slack">How far the reins sag.</param>
/// <param name="Rise">How far the rider rises in a posting trot.</param>
/// <param name="Sway">How far the hips roll from side to side with the horse's hind legs, as in the walk.</param>
/// <param name="Rock">How far the hips tilt forward and back in each stride, as in the canter.</param>
/// <param name="Hover">The share of the horse's up-and-down movement that the rider's knees absorb.</param>
readonly record struct Seat(float Up = 0, float Ahead = 0, float Bow = 0, float Give = 0, float Slack = 0.012f,
    float Rise = 0, float Sway = 0, float Rock = 0, float Hover = 0)
{
    public static readonly Seat
        Halt = new(Bow: 1, Give: 10, Slack: 0.075f),
        Walk = new(Bow: 1.5f, Give: 14, Slack: 0.04f, Sway: 4.5f),
        Trot = new(Bow: 13, Give: 14, Rise: 0.058f, Hover: 0.2f),
        Canter = new(Bow: 7, Give: 18, Rock: 7, Hover: 0.1f),
        Gallop = new(Up: 0.055f, Ahead: -0.020f, Bow: 48, Give: 10, Rock: 2, Hover: 0.75f),
        Approach = new(Up: 0.025f, Ahead: -0.010f, Bow: 27, Give: 16, Rock: 3, Hover: 0.4f),
        Jump = new(Up: 0.058f, Ahead: -0.040f, Bow: 66, Give: 30, Slack: 0.045f, Hover: 0.3f),
        Rear = new(Up: 0.03f, Bow: 44, Give: 24, Slack: 0.08f, Hover: 0.6f);

    /// <summary>Speeds in metres per second between which the rider changes from the sitting canter to the gallop seat.</summary>
    const float Light = 6.4f, TwoPoint = 7.8f;

    /// <summary>Returns the seat for the name of a gait or action of the horse.</summary>
    public static Seat For(string doing, float speed) => doing switch
    {
        "walk" or "back up" or "turn" => Walk,
        "trot" => Trot,
        "canter" => Mix(Canter, Gallop, Math.Clamp((speed - Light) / (TwoPoint - Light), 0, 1)),
        "gallop" => Gallop,
        "Jump" => Jump,
        "Rear" => Rear,
        _ => Halt,
    };

    public static Seat Mix(Seat a, Seat b, float share)
    {
        float Of(float from, float to) => from + (to - from) * share;
        return new(Of(a.Up, b.Up), Of(a.Ahead, b.Ahead), Of(a.Bow, b.Bow), Of(a.Give, b.Give), Of(a.Slack, b.Slack), Of(a.Rise, b.Rise),
            Of(a.Sway, b.Sway), Of(a.Rock, b.Rock), Of(a.Hover, b.Hover));
    }
}
