using static Content.Sdf;

namespace Content;

using RiderMotion;

/// <summary>
/// The figure as a distance field. Its parts are defined for the standing figure and converted to the pose for modelling; only the right
/// half is defined.
/// </summary>
sealed class RiderBody(BodyBuild build, RiderHead head)
{
    /// <summary>The body from the neck down; the head is a separate model.</summary>
    public Piece Naked => new(new(Finish.Skin), 3000, new(new(0, -0.01f, -0.32f), new(0.62f, 1.420f, 0.42f), 0.0045f), All);

    public float All(Vector3 p)
    {
        p.X = MathF.Abs(p.X);
        float d = Trunk(p);
        if (p.Y > 1.34f) d = Join(d, head.Field(p), 0.020f);
        if (p.X > 0.08f) d = Join(d, Join(Arm(p), Hand(p), 0.02f), 0.045f);
        if (p.Y < 1.1f) d = Join(d, Join(Leg(p), Foot(p), 0.03f), 0.05f);
        return d;
    }

    public float Trunk(Vector3 p) => p.Y > 1.2f ? Join(Torso(p), Neck(p), 0.05f) : Torso(p);

    public float Torso(Vector3 p)
    {
        float w = build.Waist * 0.010f, h = build.Hips * 0.009f, s = build.Shoulders * 0.010f, c = build.Chest * 0.012f;
        float d = Ellipsoid(p, new(0, 1.240f, -0.020f), new(0.112f + s * 0.6f, 0.160f, 0.086f));                              // ribs
        // Shoulders and collarbones.
        d = Join(d, RoundCone(p, new(0.015f, 1.375f, -0.036f), new(0.142f + s, 1.338f, -0.026f), 0.038f, 0.033f), 0.06f);
        d = Join(d, Ellipsoid(p, new(0, 1.085f, -0.004f), new(0.096f + w, 0.130f, 0.070f + w)), 0.08f);                       // waist
        d = Join(d, Ellipsoid(p, new(0, 0.935f, -0.004f), new(0.139f + h, 0.110f, 0.086f + h * 0.5f)), 0.06f);                  // hips
        d = Join(d, Ellipsoid(p, new(0.060f, 0.918f, -0.048f), new(0.072f + h, 0.078f, 0.064f + h * 0.5f)), 0.05f);              // seat
        return Join(d, Ellipsoid(p, new(0.056f, 1.232f, 0.048f), new(0.054f, 0.052f, 0.038f + c)), 0.045f);                    // bust
    }

    public float Neck(Vector3 p)
    {
        float d = RoundCone(p, new(0, 1.365f, -0.030f), new(0, 1.500f, -0.016f), 0.0415f + build.Shoulders * 0.0035f,
            0.0405f + build.Shoulders * 0.0035f);
        return Join(d, RoundCone(p, new(0.010f, 1.400f, -0.045f), new(0.10f, 1.352f, -0.035f), 0.022f, 0.020f), 0.04f);
    }

    public float Arm(Vector3 p)
    {
        float l = build.Limbs * 0.005f, s = build.Shoulders * 0.008f;
        Vector3 u = RiderFlesh.Standing(Bone.UpperArmR, p), f = RiderFlesh.Standing(Bone.ForearmR, p);
        float d = RoundCone(u, new(0.156f, 1.332f, -0.022f), new(0.158f, 1.075f, -0.020f), 0.0415f + l + s, 0.0325f + l);
        d = Join(d, RoundCone(f, new(0.158f, 1.075f, -0.020f), new(0.158f, 0.990f, -0.018f), 0.0325f + l, 0.0345f + l), 0.010f);
        return Join(d, RoundCone(f, new(0.158f, 0.990f, -0.018f), new(0.158f, 0.850f, -0.010f), 0.0345f + l, 0.0215f + l * 0.4f), 0.010f);
    }

    public float Hand(Vector3 p)
    {
        Vector3 h = RiderFlesh.Standing(Bone.HandR, p), t = RiderFlesh.Standing(Bone.ThumbR, p),
            f = RiderFlesh.Standing(Bone.FingersR, p), e = RiderFlesh.Standing(Bone.TipsR, p);
        float d = Box(h, new(0.159f, 0.802f, 0.001f), new(0.0135f, 0.048f, 0.037f), 0.0125f);
        for (int i = 0; i < 4; i++)
        {
            float z = 0.0285f - i * 0.0188f, reach = i switch { 0 => 0.077f, 1 => 0.085f, 2 => 0.079f, _ => 0.063f },
                r = i == 3 ? 0.0078f : 0.0088f;
            d = Join(d, RoundCone(f, new(0.160f, 0.760f, z), new(0.160f, 0.716f, z), r + 0.0005f, r), 0.008f);
            d = Join(d, RoundCone(e, new(0.160f, 0.716f, z), new(0.160f, 0.760f - reach, z), r, r - 0.0012f), 0.006f);
        }
        d = Join(d, RoundCone(t, new(0.152f, 0.826f, 0.022f), new(0.142f, 0.786f, 0.053f), 0.0150f, 0.0110f), 0.018f);
        return Join(d, RoundCone(t, new(0.142f, 0.786f, 0.053f), new(0.138f, 0.758f, 0.066f), 0.0108f, 0.0088f), 0.006f);
    }

    public float Leg(Vector3 p)
    {
        float l = build.Limbs * 0.007f, h = build.Hips * 0.008f;
        Vector3 t = RiderFlesh.Standing(Bone.ThighR, p), s = RiderFlesh.Standing(Bone.ShinR, p);
        float d = RoundCone(t, new(0.083f, 0.855f, -0.004f), new(0.092f, 0.478f, 0.004f), 0.0735f + h + l, 0.0475f + l);
        // Thigh muscles.
        d = Join(d, Ellipsoid(t, new(0.092f, 0.690f, 0.016f), new(0.060f + l, 0.150f, 0.054f + l)), 0.02f);
        d = Join(d, RoundCone(s, new(0.092f, 0.478f, 0.004f), new(0.092f, 0.380f, -0.010f), 0.0475f + l, 0.0440f + l), 0.012f);
        d = Join(d, RoundCone(s, new(0.092f, 0.380f, -0.010f), new(0.092f, 0.100f, -0.014f), 0.0440f + l, 0.0270f + l * 0.4f), 0.010f);
        return Join(d, Ellipsoid(s, new(0.094f, 0.345f, -0.022f), new(0.0445f + l, 0.095f, 0.0420f + l)), 0.02f);               // calf
    }

    public float Foot(Vector3 p)
    {
        Vector3 f = RiderFlesh.Standing(Bone.FootR, p), t = RiderFlesh.Standing(Bone.ToesR, p);
        float d = RoundCone(f, new(0.092f, 0.080f, -0.014f), new(0.092f, 0.034f, -0.034f), 0.027f, 0.030f);
        d = Join(d, RoundCone(f, new(0.092f, 0.062f, 0.000f), new(0.098f, 0.024f, 0.098f), 0.028f, 0.022f), 0.03f);
        d = Join(d, Ellipsoid(f, new(0.098f, 0.020f, 0.090f), new(0.040f, 0.022f, 0.050f)), 0.02f);
        for (int i = 0; i < 5; i++)
        {
            float r = i == 0 ? 0.0135f : 0.0100f - i * 0.0004f, x = i == 0 ? 0.076f : 0.080f + i * 0.0135f,
                z = i == 0 ? 0.152f : 0.158f - i * i * 0.0019f;
            d = Join(d, RoundCone(t, new(x, 0.020f, 0.115f), new(x, r, z), r, r), 0.010f);
        }
        return Cut(d, -f.Y, 0.012f);
    }
}
