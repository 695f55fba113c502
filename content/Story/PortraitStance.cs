/*
 * Builds the body poses for the portraits: one shared standing pose, and one for each character's
 * own picture. They start from Easy, then turn the trunk, and place the hands last, because a
 * later turn of the trunk would carry the hands away from their places. Each call creates a new
 * pose, so PortraitSitter.Hold can write the head's turn into it without affecting other pictures.
 */
namespace Content;

using RiderMotion;

/// <summary>The default pose of each character in conversations.</summary>
static class PortraitStance
{
    /// <summary>Relaxed, with the weight on one leg.</summary>
    public static Pose Standing() => Easy();

    /// <summary>
    /// The lean scales the sideways shift and the trunk's turns, not the arms. Waist and ribs (2 +
    /// 1.5) bend back against the hips (-2.5). Zero stands straight, and a negative lean moves the
    /// weight to the other side.
    /// </summary>
    static Pose Easy(float lean = 1) => new Pose { Move = new(-0.018f * lean, -0.004f, 0) }
        .Trunk(Bone.Hips, 0, -2.5f * lean).Trunk(Bone.Waist, 0, 2 * lean).Trunk(Bone.Ribs, 0, 1.5f * lean)
        .Limb(Bone.UpperArmR, -3, 8).Limb(Bone.ForearmR, 16).Limb(Bone.HandR, 5).Limb(Bone.FingersR, spread: -18)
        .Limb(Bone.TipsR, spread: -24);

    /// <summary>Moves a hand to a position. The directions of fingers and thumb determine its rotation.</summary>
    static Pose Hand(this Pose pose, bool left, Vector3 place, Vector3 crook, Vector3 fingers, Vector3 thumb, float fist = 12)
    {
        // Only the bones are swapped for the left hand. Places and directions are not mirrored, so
        // callers give them for the side they mean.
        Bone Mine(Bone right) => left ? Skeleton.Other(right) : right;
        // The arm comes first, as its turns carry the hand that is aimed next. A fist of 72 turns
        // the fingers by -72 and their tips by -93.6.
        return pose.Reach(Mine(Bone.UpperArmR), place, crook).Aim(Mine(Bone.HandR), fingers, thumb)
            .Side(Mine(Bone.FingersR), spread: -fist).Side(Mine(Bone.TipsR), spread: -fist * 1.3f);
    }

    static Pose OnHip(this Pose pose, bool left)
    {
        // Mirrors every x, so one set of numbers serves both sides.
        float s = left ? -1 : 1;
        return pose.Hand(left, new(0.212f * s, 1.080f, 0.030f), new(-0.72f * s, 0.25f, 1.5f), new(-0.80f * s, -0.55f, 0.15f),
            new(-0.2f * s, 0.45f, 0.85f), 72);
    }

    /// <summary>
    /// Hands must match the objects in PortraitProp: Pimsy's are at z 0.205, in front of the
    /// ledger, which ends at 0.177. Unlisted names get the standing pose.
    /// </summary>
    public static Pose Of(string person) => person switch
    {
        "Zephine" => Easy().Trunk(Bone.Chest, -1, 1).OnHip(true)
            .Hand(false, new(0.150f, 1.060f, 0.215f), new(-0.5f, 0.6f, 1), new(-0.35f, -0.75f, 0.55f), new(-0.75f, 0.55f, 0.3f), 74),
        "Calyra" => Easy(-0.6f).Trunk(Bone.Ribs, 3).Trunk(Bone.Chest, 3)
            .Hand(false, new(0.085f, 1.205f, 0.245f), new(-0.7f, 0.6f, 0.4f), new(-0.75f, 0.45f, 0.1f), new(-0.3f, 0.5f, -0.7f), 34)
            .Hand(true, new(-0.270f, 1.190f, 0.260f), new(0.3f, 0.6f, 1), new(-0.55f, -0.12f, 0.8f), new(0.8f, 0.1f, 0.5f), 4),
        "Dorin" => Easy(0.8f).Side(Bone.ClavicleR, spread: 3)
            .Hand(false, new(0.125f, 1.450f, -0.100f), new(-0.75f, 0.95f, -0.3f), new(-0.85f, 0.25f, -0.25f), new(0, -0.9f, 0.3f), 22)
            .Hand(true, new(-0.235f, 0.890f, 0.060f), new(0.4f, 0.1f, 1), new(-0.05f, -1, 0.05f), new(0.05f, 0.05f, 1), 78),
        "Pimsy" => Easy(0).Trunk(Bone.Chest, -3)
            .Hand(false, new(0.105f, 1.110f, 0.205f), new(-0.5f, 0.8f, 0.3f), new(-1, 0.18f, 0.02f), new(0, 0.9f, -0.5f), 8)
            .Hand(true, new(-0.105f, 1.225f, 0.205f), new(0.5f, 0.8f, 0.3f), new(1, 0.12f, 0.02f), new(0, 0.9f, -0.5f), 8),
        "Vessa" => Easy(0.35f).Trunk(Bone.Chest, -4)
            .Hand(false, new(0.075f, 1.120f, 0.200f), new(-0.5f, 0.8f, 0.3f), new(-0.85f, -0.15f, 0.25f), new(0, 0.6f, 0.8f), 26)
            .Hand(true, new(-0.070f, 1.105f, 0.185f), new(0.5f, 0.8f, 0.3f), new(0.85f, -0.15f, 0.25f), new(0, 0.6f, 0.8f), 22),
        "Yolet" => Easy(1.5f).Trunk(Bone.Chest, -3, 3).OnHip(true)
            .Hand(false, new(0.010f, 1.235f, 0.245f), new(-0.35f, 1, 0.2f), new(-0.45f, 0.85f, 0.15f), new(-0.75f, -0.35f, 0.55f), 34),
        "Tamsa" => Easy(0).Trunk(Bone.Waist, 3).Trunk(Bone.Ribs, 4).Trunk(Bone.Chest, 4)
            .Hand(false, new(0.100f, 1.105f, 0.300f), new(-0.4f, 0.9f, 0.3f), new(-0.75f, -0.25f, 0.35f), new(0, 1, 0.05f), 74)
            .Hand(true, new(-0.020f, 1.135f, 0.300f), new(0.4f, 0.9f, 0.3f), new(0.85f, -0.25f, 0.25f), new(0, 0.6f, 0.8f), 30),
        _ => Easy(),
    };
}
