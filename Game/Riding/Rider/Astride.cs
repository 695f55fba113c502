namespace RiderMotion;

/// <summary>Calculates the pose of a rider in the saddle. Positions are relative to the saddle, as in <see cref="MountState"/>.</summary>
static class Astride
{
    /// <summary>Height of the stirrup treads relative to the seat.</summary>
    public const float Leathers = -0.555f;
    const float Degrees = 180 / MathF.PI, UpperArm = 0.262f, Forearm = 0.233f;

    /// <summary>The point between the hip joints when the rider sits.</summary>
    static readonly Vector3 s_hips = new(0, 0.058f, -0.012f);
    /// <summary>The sole below the ball of the right foot, relative to the ankle.</summary>
    static readonly Vector3 s_ball = new(0.004f, -0.079f, 0.104f);

    public static void Sit(Pose pose, in Seat seat, in MountState feel)
    {
        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, feel.Saddle), right = Vector3.Transform(Vector3.UnitX, feel.Saddle);
        float dips = -MathF.Asin(Math.Clamp(ahead.Y, -1, 1)) * Degrees, leans = -MathF.Asin(Math.Clamp(right.Y, -1, 1)) * Degrees;
        // Posting trot: the rider sits while one diagonal pair of legs bears the weight, and rises when that pair pushes off.
        float rise = seat.Rise * MathF.Pow(0.5f - 0.5f * MathF.Cos((feel.Phase - 0.14f) * MathF.Tau), 1.3f);

        pose.Clear();
        PoseTrunk(pose, seat, feel, Bow(seat, feel, dips) + rise * 40 + feel.Heave * seat.Hover * 40, leans);
        var hips = Vector3.Transform(s_hips + new Vector3(0, seat.Up, seat.Ahead), feel.Saddle)
            + new Vector3(0, rise - feel.Heave * seat.Hover, rise * 1.2f);
        pose.Move = hips - (pose.PlaceOf(Bone.ThighR) + pose.PlaceOf(Bone.ThighL)) / 2;
        for (int side = -1; side <= 1; side += 2)
        {
            Leg(pose, side, feel, dips, 15 + 90 * (seat.Up + rise * 0.6f) - feel.Heave * 70);
            Arm(pose, side, feel, seat);
        }
        pose.Limb(Bone.FingersR, spread: -80).Limb(Bone.TipsR, spread: -100).Limb(Bone.ThumbR, -24, -22);
    }

    /// <summary>
    /// Returns how far the rider bends forward, in degrees. The trunk keeps its angle to the ground, but makes room for the horse's neck
    /// when that comes up, and straightens for a landing.
    /// </summary>
    static float Bow(in Seat seat, in MountState feel, float dips)
    {
        var neck = feel.Poll - feel.Crest;
        float folded = MathF.Min(1, seat.Bow / 60), room = 79 - MathF.Atan2(neck.Y, neck.Z) * Degrees;
        return MathF.Min(seat.Bow + dips * 0.1f - folded * MathF.Max(0, dips), room);
    }

    /// <summary>
    /// Poses hips, trunk and head: the hips move with the horse, the waist compensates for that, and shoulders and head stay steady and
    /// turn towards where the horse is going.
    /// </summary>
    static void PoseTrunk(Pose pose, in Seat seat, in MountState feel, float bow, float leans)
    {
        var (sin, cos) = MathF.SinCos(feel.Phase * MathF.Tau);
        float scoop = seat.Rock * sin + seat.Sway * 0.8f * MathF.Sin(feel.Phase * 2 * MathF.Tau),
            roll = seat.Sway * cos, twist = seat.Sway * sin;
        float look = feel.Turn * 34 + feel.Glance, carry = seat.Rock * 0.35f * cos;
        // The sideways tilt of the saddle is applied last, so that the rider bends forward within the tilted plane.
        pose.Trunk(Bone.Hips, bow * 0.86f + 2 + scoop, roll, twist + feel.Turn * 3);
        pose.Turn[0] = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -leans / Degrees) * pose.Turn[0];
        pose.Trunk(Bone.Waist, bow * 0.08f - 2 - scoop * 0.9f + carry, -leans * 0.08f - roll * 0.9f, -twist * 0.6f);
        pose.Trunk(Bone.Ribs, bow * 0.06f - 1 - scoop * 0.4f, -leans * 0.08f - roll * 0.5f, look * 0.12f - twist * 0.6f);
        pose.Trunk(Bone.Chest, scoop * 0.2f, -leans * 0.06f + roll * 0.2f, look * 0.14f);
        pose.Trunk(Bone.Neck, 2 - bow * 0.42f - carry * 0.5f, -leans * 0.15f, look * 0.25f);
        pose.Trunk(Bone.Head, 1 - bow * 0.42f - carry * 0.3f, -leans * 0.25f + roll * 0.2f, look * 0.45f);
        pose.Limb(Bone.ClavicleR, spread: 7, twist: 4);
    }

    /// <summary>Poses a leg: the foot rests on the stirrup with its ball, and the heel is lowered by this many degrees.</summary>
    static void Leg(Pose pose, int side, in MountState feel, float dips, float heel)
    {
        // The stirrup hangs more vertically than the saddle is tilted. In a turn, the outer leg is farther back.
        float back = 0.12f * Math.Clamp(-feel.Turn * side, 0, 1) - dips / Degrees * 0.25f;
        var hung = feel.Saddle * Quaternion.CreateFromAxisAngle(Vector3.UnitX, back);
        var foot = hung * Quaternion.CreateFromYawPitchRoll(0.24f * side, -heel / Degrees, 0.06f * side);
        var ankle = Vector3.Transform(Sided(feel.Tread, side), hung) - Vector3.Transform(Sided(s_ball, side), foot);
        pose.Reach(Of(Bone.ThighR, side), ankle, Vector3.Transform(new(0.36f * side, 0.1f, 1), feel.Saddle));
        pose.Aim(Of(Bone.FootR, side), Vector3.Transform(-Vector3.UnitY, foot), Vector3.Transform(Vector3.UnitZ, foot));
    }

    /// <summary>Returns the point below the ball of a foot, relative to its ankle.</summary>
    public static Vector3 Sole(Bone foot) => Sided(s_ball, foot == Bone.FootR ? 1 : -1);

    /// <summary>Returns the position of the stirrup tread below a foot. Side 1 is the right one, -1 the left.</summary>
    public static Vector3 Tread(Pose pose, int side) =>
        pose.PlaceOf(Of(Bone.FootR, side)) + Vector3.Transform(Sided(s_ball, side), pose.TurnOf(Of(Bone.FootR, side)));

    /// <summary>
    /// Poses an arm: it follows the horse's mouth, and the forearm points at the bit unless the neck is in the way. The thumbs are on top.
    /// </summary>
    static void Arm(Pose pose, int side, in MountState feel, in Seat seat)
    {
        float inside = Math.Clamp(feel.Turn * side, -1, 1), give = seat.Give / Degrees + (feel.Nod - inside * 0.025f) / UpperArm;
        var shoulder = pose.PlaceOf(Of(Bone.UpperArmR, side));
        var elbow = shoulder + Vector3.Normalize(new(0.26f * side, -MathF.Cos(give), MathF.Sin(give))) * UpperArm;
        var line = Vector3.Normalize(feel.Bit - elbow);
        var hand = elbow + Vector3.Normalize(line with { Y = MathF.Max(line.Y - 0.10f, -0.42f) }) * (Forearm * 0.88f);
        Vector3 crest = Vector3.Normalize(feel.Poll - feel.Crest), right = Vector3.Transform(Vector3.UnitX, feel.Saddle);
        var above = Vector3.Normalize(Vector3.Cross(crest, right));
        float apart = (0.092f + 0.045f * MathF.Max(0, inside)) * (1 - 0.8f * MathF.Max(0, -side * feel.OneHanded));
        // If the hand would be inside the neck, it moves up to the crest, or to the side if the crest is too high.
        float arch = 0.3f * Math.Clamp(Vector3.Dot(hand - feel.Crest, crest), 0, 0.2f);
        float sunk = MathF.Max(0, 0.06f + arch - Vector3.Dot(hand - feel.Crest, above)), lift = MathF.Min(sunk, 0.10f);
        hand += above * lift + right * ((apart + MathF.Min(sunk - lift, 0.12f) * 0.5f) * side - Vector3.Dot(hand - feel.Crest, right));
        pose.Reach(Of(Bone.UpperArmR, side), hand, (shoulder + hand) / 2 - elbow);
        var along = Vector3.Normalize(hand - pose.PlaceOf(Of(Bone.ForearmR, side)));
        pose.Aim(Of(Bone.HandR, side), along + new Vector3(0.08f * side, -0.10f, 0.2f), new(-0.35f * side, 1, 0));
    }

    static Vector3 Sided(Vector3 right, int side) => right with { X = right.X * side };
    static Bone Of(Bone right, int side) => side > 0 ? right : Skeleton.Other(right);
}
