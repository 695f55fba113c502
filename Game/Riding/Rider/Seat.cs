namespace RiderMotion;

/// <summary>
/// How a rider sits. Metres up and ahead from the deep seat; Bow leans the trunk forward in degrees; Hands go that far ahead along the neck;
/// Rise is how far she rises in a posting trot, Swing how far her hips follow each stride in degrees, Hover how much of the horse's heaving her knees take up.
/// </summary>
readonly record struct Seat(float Up = 0, float Ahead = 0, float Bow = 0, float Hands = 0, float Rise = 0, float Swing = 0, float Hover = 0)
{
    public static readonly Seat
        Halt = new(Bow: 1),
        Walk = new(Bow: 1.5f, Swing: 3),
        Trot = new(Bow: 8, Hands: 0.02f, Rise: 0.085f, Hover: 0.25f),
        Canter = new(Bow: 5, Hands: 0.03f, Swing: 5),
        Gallop = new(Up: 0.085f, Ahead: -0.02f, Bow: 38, Hands: 0.13f, Hover: 0.7f),
        Jump = new(Up: 0.105f, Ahead: -0.05f, Bow: 48, Hands: 0.24f, Hover: 0.5f),
        Rear = new(Up: 0.03f, Bow: 20, Hands: 0.12f, Hover: 0.6f);

    /// <summary>For what the horse does, by the name of its gait or act.</summary>
    public static Seat For(string doing) => doing switch
    {
        "walk" or "back up" or "turn" => Walk, "trot" => Trot, "canter" => Canter, "gallop" => Gallop, "Jump" => Jump, "Rear" =>
            Rear, _ => Halt,
    };

    public static Seat Mix(Seat a, Seat b, float share)
    {
        float Of(float from, float to) => from + (to - from) * share;
        return new(Of(a.Up, b.Up), Of(a.Ahead, b.Ahead), Of(a.Bow, b.Bow), Of(a.Hands, b.Hands), Of(a.Rise, b.Rise), Of(a.Swing, b.Swing),
            Of(a.Hover, b.Hover));
    }
}
