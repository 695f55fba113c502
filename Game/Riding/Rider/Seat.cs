namespace RiderMotion;

/// <summary>How a rider sits. Lengths are metres, angles degrees.</summary>
/// <param name="Up">Of the hips, from the deep seat; Ahead likewise.</param>
/// <param name="Bow">How far she folds at the hip.</param>
/// <param name="Give">How far her upper arms go forward from hanging straight down.</param>
/// <param name="Slack">How far the reins sag.</param>
/// <param name="Rise">How far she rises in a posting trot.</param>
/// <param name="Sway">How far her hips roll from side to side with the hind legs, as at the walk.</param>
/// <param name="Rock">How far her hips scoop through each stride, as in the canter.</param>
/// <param name="Hover">How much of the horse's heaving her knees take up.</param>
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

    /// <summary>Metres a second between which she leaves the saddle, whatever the hooves do.</summary>
    const float Light = 6.4f, TwoPoint = 7.8f;

    /// <summary>For what the horse does, by the name of its gait or act.</summary>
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
