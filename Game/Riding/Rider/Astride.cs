namespace RiderMotion;

/// <summary>
/// Puts a rider on a saddle. Places are seen from the deepest point of the saddle, level and looking ahead as the horse does;
/// Saddle says how the saddle itself is turned there.
/// </summary>
static class Astride
{
    /// <summary>The hips above the saddle, the ankles in the stirrups and the hands before the withers; those on the right.</summary>
    static readonly Vector3 s_hips = new(0, 0.103f, -0.045f), s_ankle = new(0.318f, -0.560f, -0.035f), s_hand = new(0.068f, 0.185f, 0.230f);

    /// <param name="phase">Share of the horse's stride that is done.</param>
    /// <param name="beats">How often the hips follow in one stride.</param>
    /// <param name="heave">How far the saddle is above its usual height.</param>
    /// <param name="alone">1 when the left hand holds both reins, over the middle of the neck.</param>
    public static void Sit(Pose pose, Seat seat, Quaternion saddle, float phase, int beats, float heave, float alone = 0)
    {
        float rise = 0.5f - 0.5f * MathF.Cos(phase * MathF.Tau), swing = MathF.Sin(phase * beats * MathF.Tau) * seat.Swing;
        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, saddle), right = Vector3.Transform(Vector3.UnitX, saddle);
        float dips = -MathF.Asin(Math.Clamp(ahead.Y, -1, 1)) * Degrees, leans = -MathF.Asin(Math.Clamp(right.Y, -1, 1)) * Degrees;
        // In a deep seat the hips go with the saddle. Out of it the rider folds as the horse comes up and opens as it lands.
        float bow = seat.Bow + seat.Rise * rise * 100 + dips * (0.45f - 1.1f * seat.Hover);
        var up = new Vector3(0, seat.Up + seat.Rise * rise - heave * seat.Hover, seat.Ahead + seat.Rise * rise * 0.8f);

        pose.Clear();
        pose.Move = Vector3.Transform(s_hips, saddle) + up - Skeleton.Joint[0];
        pose.Trunk(Bone.Hips, bow * 0.62f + swing, leans * 0.85f).Trunk(Bone.Waist, bow * 0.12f - swing * 0.5f, -leans * 0.15f);
        pose.Trunk(Bone.Ribs, bow * 0.13f - swing * 0.5f, -leans * 0.15f).Trunk(Bone.Chest, bow * 0.13f, -leans * 0.10f);
        pose.Trunk(Bone.Neck, -bow * 0.35f, -leans * 0.15f).Trunk(Bone.Head, -bow * 0.45f + 3, -leans * 0.2f);
        for (int side = -1; side <= 1; side += 2) Leg(pose, side, saddle);
        for (int side = -1; side <= 1; side += 2)
        {
            float apart = s_hand.X * (side < 0 ? 1 - 0.8f * alone : 1);
            Arm(pose, side, Vector3.Transform(s_hand with { X = apart * side }, saddle) + new Vector3(0, seat.Hands * 0.10f, seat.Hands));
        }
        pose.Limb(Bone.FingersR, spread: -74).Limb(Bone.TipsR, spread: -96).Limb(Bone.ThumbR, 0, -18);
    }

    /// <summary>Where a foot in its stirrup has its ankle; side 1 is the right.</summary>
    public static Vector3 AnkleOn(Quaternion saddle, int side) => Vector3.Transform(s_ankle with { X = s_ankle.X * side }, saddle);

    const float Degrees = 180 / MathF.PI;

    /// <summary>Knee at the saddle, heel down, toes nearly ahead.</summary>
    static void Leg(Pose pose, int side, Quaternion saddle)
    {
        Vector3 Turned(float x, float y, float z) => Vector3.Transform(new(x * side, y, z), saddle);
        pose.Reach(Of(Bone.ThighR, side), AnkleOn(saddle, side), Turned(0.44f, 0.1f, 1));
        pose.Aim(Of(Bone.FootR, side), Turned(0.05f, -1, 0.25f), Turned(0.14f, 0.20f, 1));
    }

    /// <summary>Elbows at the body, thumbs on top.</summary>
    static void Arm(Pose pose, int side, Vector3 hand)
    {
        pose.Reach(Of(Bone.UpperArmR, side), hand, new(-0.25f * side, 0.3f, 1));
        pose.Aim(Of(Bone.HandR, side), new(-0.12f * side, -0.30f, 1), new(-0.25f * side, 1, 0.25f));
    }

    static Bone Of(Bone right, int side) => side > 0 ? right : Skeleton.Other(right);
}
