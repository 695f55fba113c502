using static Content.Sdf;

namespace Content;

using HorseMotion;

/// <summary>
/// The riding horse as one distance field. Outlines carry the proportions, bones and <see cref="HorseMuscles"/> the life.
/// </summary>
static class HorseBody
{
    // Along Z: position, top, bottom, height of the widest place, centre of the side, half width, squareness above and below.
    static readonly Loft s_trunk = new(new float[,] {
        { -0.850f, 1.320f, 1.220f, 1.280f, 0, 0.025f, 2, 2 },
        { -0.795f, 1.392f, 1.130f, 1.270f, 0, 0.100f, 2, 2 },
        { -0.700f, 1.446f, 1.060f, 1.250f, 0, 0.175f, 2.1f, 2 },
        { -0.570f, 1.488f, 0.980f, 1.240f, 0, 0.226f, 2.25f, 2 },
        { -0.430f, 1.500f, 0.920f, 1.220f, 0, 0.240f, 2.3f, 2 },
        { -0.300f, 1.486f, 0.880f, 1.170f, 0, 0.250f, 2.2f, 2 },
        { -0.180f, 1.465f, 0.842f, 1.130f, 0, 0.272f, 2.1f, 2.1f },
        { -0.060f, 1.455f, 0.818f, 1.110f, 0, 0.282f, 1.95f, 2.1f },
        { 0.060f, 1.463f, 0.803f, 1.100f, 0, 0.275f, 1.8f, 2.1f },
        { 0.180f, 1.488f, 0.798f, 1.100f, 0, 0.254f, 1.7f, 2.1f },
        { 0.320f, 1.510f, 0.806f, 1.100f, 0, 0.222f, 1.6f, 2.1f },
        { 0.460f, 1.480f, 0.832f, 1.100f, 0, 0.190f, 1.7f, 2.1f },
        { 0.600f, 1.390f, 0.900f, 1.120f, 0, 0.140f, 1.8f, 2 },
    });

    // Along the neck, in its own coordinates.
    static readonly Vector3 s_neckRoot = new(0, 1.20f, 0.48f), s_neckAlong = Vector3.Normalize(new(0, 0.63f, 0.58f));
    static readonly Vector3 s_neckUp = Vector3.Cross(s_neckAlong, Vector3.UnitX);
    static readonly Loft s_neck = new(new float[,] {
        { -0.040f, 0.310f, -0.235f, -0.020f, 0, 0.170f, 1.6f, 2 },
        { 0.120f, 0.312f, -0.236f, -0.020f, 0, 0.158f, 1.6f, 1.9f },
        { 0.260f, 0.290f, -0.208f, 0, 0, 0.138f, 1.7f, 1.8f },
        { 0.410f, 0.276f, -0.162f, 0.030f, 0, 0.118f, 1.9f, 1.8f },
        { 0.560f, 0.260f, -0.112f, 0.050f, 0, 0.100f, 2, 1.8f },
        { 0.670f, 0.238f, -0.086f, 0.060f, 0, 0.087f, 2, 1.8f },
        { 0.770f, 0.204f, -0.090f, 0.060f, 0, 0.078f, 2, 1.8f },
        { 0.880f, 0.148f, -0.080f, 0.040f, 0, 0.073f, 2, 2 },
        { 0.960f, 0.074f, -0.060f, 0.010f, 0, 0.058f, 2, 2 },
    });

    // Along Y: position, front, back, widest place, centre of the side, half width, squareness.
    static readonly Loft s_fore = new(new float[,] {
        { 0.040f, 0.612f, 0.530f, 0.572f, 0.150f, 0.042f, 2, 2 },
        { 0.075f, 0.614f, 0.514f, 0.566f, 0.150f, 0.048f, 2, 2 },
        { 0.110f, 0.599f, 0.510f, 0.555f, 0.150f, 0.041f, 2, 2 },
        { 0.145f, 0.581f, 0.494f, 0.539f, 0.150f, 0.039f, 2, 2 },
        { 0.185f, 0.567f, 0.480f, 0.526f, 0.150f, 0.039f, 2, 2 },
        { 0.240f, 0.561f, 0.484f, 0.528f, 0.150f, 0.032f, 2, 2 },
        { 0.320f, 0.560f, 0.486f, 0.530f, 0.150f, 0.029f, 2, 2 },
        { 0.400f, 0.562f, 0.485f, 0.531f, 0.150f, 0.031f, 2, 2 },
        { 0.460f, 0.569f, 0.480f, 0.530f, 0.150f, 0.039f, 2, 2 },
        { 0.540f, 0.575f, 0.474f, 0.528f, 0.150f, 0.045f, 2, 2 },
        { 0.600f, 0.576f, 0.468f, 0.526f, 0.150f, 0.044f, 2, 2 },
        { 0.680f, 0.588f, 0.450f, 0.522f, 0.152f, 0.052f, 2, 2 },
        { 0.760f, 0.606f, 0.428f, 0.518f, 0.155f, 0.064f, 2, 2 },
        { 0.840f, 0.620f, 0.402f, 0.512f, 0.157f, 0.072f, 2, 2 },
        { 0.910f, 0.638f, 0.378f, 0.510f, 0.157f, 0.076f, 2, 2 },
        { 0.990f, 0.674f, 0.360f, 0.515f, 0.152f, 0.080f, 2, 2 },
        { 1.080f, 0.702f, 0.350f, 0.520f, 0.143f, 0.082f, 2, 2 },
        { 1.200f, 0.670f, 0.340f, 0.495f, 0.122f, 0.076f, 2, 2 },
        { 1.320f, 0.580f, 0.320f, 0.440f, 0.086f, 0.062f, 2, 2 },
        { 1.440f, 0.450f, 0.290f, 0.370f, 0.030f, 0.030f, 2, 2 },
    });
    static readonly Loft s_hind = new(new float[,] {
        { 0.040f, -0.620f, -0.702f, -0.660f, 0.150f, 0.041f, 2, 2 },
        { 0.075f, -0.618f, -0.718f, -0.666f, 0.150f, 0.047f, 2, 2 },
        { 0.110f, -0.633f, -0.722f, -0.677f, 0.150f, 0.041f, 2, 2 },
        { 0.148f, -0.654f, -0.741f, -0.696f, 0.150f, 0.039f, 2, 2 },
        { 0.190f, -0.670f, -0.758f, -0.711f, 0.150f, 0.040f, 2, 2 },
        { 0.250f, -0.674f, -0.757f, -0.710f, 0.150f, 0.033f, 2, 2 },
        { 0.340f, -0.673f, -0.758f, -0.708f, 0.150f, 0.030f, 2, 2 },
        { 0.430f, -0.670f, -0.762f, -0.707f, 0.150f, 0.033f, 2, 2 },
        { 0.500f, -0.660f, -0.774f, -0.707f, 0.150f, 0.042f, 2, 2 },
        { 0.570f, -0.646f, -0.792f, -0.706f, 0.150f, 0.046f, 2, 2 },
        { 0.640f, -0.624f, -0.800f, -0.696f, 0.150f, 0.042f, 2, 2 },
        { 0.700f, -0.586f, -0.782f, -0.672f, 0.151f, 0.047f, 2, 2 },
        { 0.760f, -0.538f, -0.770f, -0.644f, 0.154f, 0.060f, 2, 2 },
        { 0.820f, -0.484f, -0.772f, -0.618f, 0.157f, 0.074f, 2, 2 },
        { 0.880f, -0.424f, -0.788f, -0.592f, 0.160f, 0.087f, 2, 2 },
        { 0.950f, -0.370f, -0.816f, -0.578f, 0.158f, 0.101f, 2, 2.2f },
        { 1.030f, -0.340f, -0.848f, -0.570f, 0.150f, 0.116f, 2, 2.3f },
        { 1.120f, -0.330f, -0.874f, -0.585f, 0.140f, 0.125f, 2, 2.4f },
        { 1.210f, -0.335f, -0.882f, -0.595f, 0.128f, 0.127f, 2, 2.4f },
        { 1.290f, -0.360f, -0.850f, -0.595f, 0.108f, 0.116f, 2, 2.2f },
        { 1.350f, -0.410f, -0.790f, -0.585f, 0.080f, 0.090f, 2, 2 },
        { 1.395f, -0.520f, -0.630f, -0.575f, 0.040f, 0.025f, 2, 2 },
    });
    static readonly Loft s_hoof = new(new float[,] {
        { 0, 0.068f, -0.058f, 0, 0.150f, 0.063f, 2.1f, 2.4f },
        { 0.050f, 0.040f, -0.068f, -0.014f, 0.150f, 0.054f, 2.1f, 2.3f },
        { 0.100f, 0.010f, -0.078f, -0.032f, 0.150f, 0.043f, 2.1f, 2.1f },
    });

    // Positions of the hooves.
    const float ForeHoof = 0.585f, HindHoof = -0.647f;

    public static float Distance(Vector3 p) => Join(Earless(p), HorseHead.Ear(p with { X = MathF.Abs(p.X) }), 0.025f);

    /// <summary>
    /// Returns the distance to the body without ears. Used for placing mane and forelock, which the ears would push aside.
    /// </summary>
    public static float Earless(Vector3 p)
    {
        p.X = MathF.Abs(p.X);
        Vector3 q = ToNeck(p);
        float d = s_trunk.Distance(p.Z, p.Y, p.X);
        if (p.Z > 0)
        {
            d = Join(d, Ellipsoid(p, new(0, 1.10f, 0.56f), new(0.15f, 0.19f, 0.16f)), 0.06f); // breast
            d = Join(d, s_neck.Distance(q.Z, q.Y, q.X), 0.07f);
            d = Join(d, Foreleg(p), 0.03f + 0.05f * Ramp(0.85f, 1.15f, p.Y));
            // The two muscles of the breast.
            d = Join(d, RoundCone(p, new(0.052f, 1.100f, 0.676f), new(0.062f, 0.975f, 0.618f), 0.046f, 0.080f), 0.06f);
        }
        else
        {
            d = Join(d, HindLeg(p), 0.05f + 0.05f * Ramp(1.0f, 1.3f, p.Y));
            d = Join(d, RoundCone(p, new(0.185f, 0.945f, -0.43f), new(0.165f, 1.010f, -0.22f), 0.042f, 0.066f), 0.06f); // fold of the flank
            d = Join(d, RoundCone(p, new(0, 1.365f, -0.77f), new(0, 1.325f, -0.865f), 0.042f, 0.030f), 0.05f); // dock
        }
        d -= HorseMuscles.Height(p);
        return p.Z > 0.6f ? Join(d, HorseHead.Skull(p), 0.026f) : d;
    }

    static float Foreleg(Vector3 p)
    {
        float d = s_fore.Distance(p.Y, p.Z, p.X);
        if (d > 0.2f) return d;
        d = Join(d, Ellipsoid(p, new(0.160f, 0.890f, 0.410f), new(0.036f, 0.055f, 0.044f)), 0.04f); // elbow
        d = Join(d, Ellipsoid(p, new(0.150f, 0.505f, 0.540f), new(0.046f, 0.064f, 0.040f)), 0.014f); // knee
        d = Join(d, Ellipsoid(p, new(0.153f, 0.520f, 0.488f), new(0.018f, 0.034f, 0.020f)), 0.02f);
        d = Join(d, RoundCone(p, new(0.150f, 0.44f, 0.497f), new(0.150f, 0.22f, 0.494f), 0.014f, 0.016f), 0.006f); // tendons
        return Foot(d, p, Joints.ForeFetlock, ForeHoof);
    }

    static float HindLeg(Vector3 p)
    {
        float d = s_hind.Distance(p.Y, p.Z, p.X);
        if (d > 0.2f) return d;
        d = Join(d, Ellipsoid(p, new(0.150f, 0.572f, -0.704f), new(0.049f, 0.062f, 0.046f)), 0.014f); // hock
        d = Join(d, RoundCone(p, new(0.150f, 0.622f, -0.790f), new(0.150f, 0.50f, -0.746f), 0.027f, 0.022f), 0.02f); // its point
        d = Join(d, RoundCone(p, new(0.150f, 0.640f, -0.788f), new(0.150f, 0.83f, -0.730f), 0.018f, 0.028f), 0.02f); // hamstring
        d = Join(d, RoundCone(p, new(0.150f, 0.48f, -0.753f), new(0.150f, 0.22f, -0.747f), 0.015f, 0.016f), 0.006f); // tendons
        return Foot(d, p, Joints.HindFetlock, HindHoof);
    }

    static float Foot(float leg, Vector3 p, Vector3 fetlock, float hoof)
    {
        leg = Join(leg, Ellipsoid(p, fetlock + new Vector3(0, 0.002f, -0.003f), new(0.042f, 0.046f, 0.046f)), 0.008f);
        return Join(leg, Hoof(p, hoof), 0.004f);
    }

    /// <summary>A hoof, cut off by the ground and by the sloping hairline.</summary>
    static float Hoof(Vector3 p, float z) => Cut(Cut(s_hoof.Distance(p.Y, p.Z - z, p.X), AboveHairline(p, z), 0.006f), -p.Y, 0.004f);
    static float AboveHairline(Vector3 p, float z) => (p.Y - 0.072f - 0.38f * (p.Z - z)) * 0.9f;
    public static bool InHoof(Vector3 p) => p.Y < 0.12f && AboveHairline(p, p.Z > 0 ? ForeHoof : HindHoof) < 0;

    /// <summary>Converts to the coordinates of the neck: X points sideways, Y towards the crest, Z from the shoulder to the poll.</summary>
    public static Vector3 ToNeck(Vector3 p) { p -= s_neckRoot; return new(p.X, Vector3.Dot(p, s_neckUp), Vector3.Dot(p, s_neckAlong)); }
    public static Vector3 FromNeck(Vector3 p) => s_neckRoot + new Vector3(p.X, 0, 0) + s_neckUp * p.Y + s_neckAlong * p.Z;

    /// <summary>Returns the Z coordinate of the leg's centre at the height of p.</summary>
    public static float LegMiddle(Vector3 p) => (p.Z > 0 ? s_fore : s_hind).Widest(p.Y);

    /// <summary>
    /// Returns how many triangles a place deserves: more at the outline seen from the side, at thin legs, in the face, and at joints.
    /// </summary>
    public static float Care(Vector3 p)
    {
        p.X = MathF.Abs(p.X);
        float Near(Vector3 place, float reach) => MathF.Exp(-(p - place).LengthSquared() / (reach * reach));
        return 1 + 6 * MathF.Exp(-p.X * p.X / 0.0016f) + 8 * Math.Clamp((0.9f - p.Y) * 5, 0, 1)
            + 24 * Near(HorseHead.FromHead(new(0.05f, 0.01f, 0.25f)), 0.32f)
            + 12 * Near(HorseHead.FromHead(HorseHead.Eye), 0.05f) + 16 * Near(Joints.EarTip, 0.10f)
            + 3 * (Near(Joints.Knee, 0.08f) + Near(Joints.ForeFetlock, 0.06f) + Near(Joints.Hock, 0.08f) + Near(Joints.HindFetlock, 0.06f));
    }
}
