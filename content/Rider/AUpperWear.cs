using static Content.Sdf;

namespace Content;

using RiderMotion;

/// <summary>The basic shapes of shirts and jackets.</summary>
abstract class AUpperWear(RiderBody body, RiderHead head) : AWardrobe(body, head)
{
    /// <summary>Hangs straight down from the chest and closes the space between the thighs.</summary>
    protected float Trunk(Vector3 p, float ease, float straight)
    {
        float d = Join(Body.Trunk(p), Below(Body.Leg(p), Bone.Hips, 0.96f, p), 0.05f) - ease;
        return Join(d, RoundCone(p with { Z = p.Z * 1.42f + 0.004f }, new(0, 1.22f, 0), new(0, 0.88f, 0.02f), straight,
            straight + 0.008f), 0.035f);
    }

    protected float Sleeve(Vector3 p, float ease, float wide) => Join(Body.Arm(p) - ease,
        RoundCone(RiderFlesh.Standing(Bone.UpperArmR, p), new(0.158f, 1.28f, -0.022f), new(0.158f, 1.10f, -0.022f), wide, wide * 0.94f),
            0.02f);

    protected static float Neckline(float d, Vector3 p, float wide = 0.064f) =>
        Cut(d, -RoundCone(p, new(0, 1.402f, -0.012f), new(0, 1.50f, -0.02f), wide, wide + 0.045f), 0.006f);

    /// <summary>Opens a garment in front by this gap on each side. Where the gap is closed, both halves meet without a slit.</summary>
    protected static float Opened(float d, float gap, Vector3 p) =>
        p.Z > 0 ? Cut(d, (gap - 0.008f * Ramp(0.012f, 0.003f, gap) - p.X) * 0.9f, 0.003f) : d;

    /// <summary>
    /// Builds a collar on neck and shoulders. 'reach' is its width from the middle of the neck; it is open in front where 'gap' is
    /// positive.
    /// </summary>
    protected float Collar(Vector3 p, float ease, float reach, float top, float gap)
    {
        float around = RoundCone(p, new(0, 1.380f, -0.018f), new(0, 1.48f, -0.022f), reach, reach) - 0.020f * Ramp(0, 0.06f, p.Z);
        float above = p.Y - top + MathF.Max(0, p.Z + 0.02f) * 0.38f, close = float.Lerp(ease, 0.0080f, Ramp(1.385f, 1.415f, p.Y));
        return Sheet(Body.Trunk(p) - close, 0.0035f, MathF.Max(MathF.Max(around, above), p.Z > 0 ? gap : -1));
    }
}
