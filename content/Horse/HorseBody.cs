using static Content.Sdf;

namespace Content;

using HorseMotion;

/// <summary>The riding horse as one distance field. Outlines carry the proportions, a few muscles and hollows the life.</summary>
static class HorseBody
{
    // along z: position, top, bottom, widest, side centre, half width, squareness above and below
    static readonly Loft s_trunk = new(new float[,] {
        { -0.80f, 1.372f, 1.080f, 1.24f, 0, 0.120f, 2.0f, 2.0f },
        { -0.70f, 1.432f, 1.000f, 1.22f, 0, 0.180f, 2.0f, 2.0f },
        { -0.55f, 1.477f,  0.945f, 1.20f, 0, 0.226f, 2.0f, 2.0f },
        { -0.42f, 1.491f,  0.912f, 1.18f, 0, 0.242f, 2.1f, 2.0f },
        { -0.30f, 1.480f,  0.882f, 1.16f, 0, 0.256f, 2.1f, 2.0f },
        { -0.18f, 1.463f,  0.852f, 1.14f, 0, 0.270f, 2.1f, 2.1f },
        { -0.06f, 1.455f,  0.826f, 1.12f, 0, 0.277f, 1.95f, 2.1f },
        {  0.06f, 1.463f,  0.809f, 1.11f, 0, 0.272f, 1.8f, 2.1f },
        {  0.18f, 1.486f,  0.802f, 1.10f, 0, 0.256f, 1.7f, 2.1f },
        {  0.32f, 1.502f,  0.812f, 1.10f, 0, 0.234f, 1.6f, 2.1f },
        {  0.46f, 1.480f,  0.840f, 1.10f, 0, 0.205f, 1.7f, 2.1f },
        {  0.60f, 1.390f,  0.920f, 1.12f, 0, 0.160f, 1.8f, 2.0f },
    });

    // along the s_neck, in its own frame
    static readonly Vector3 s_neckRoot = new(0, 1.20f, 0.48f), s_neckAlong = Vector3.Normalize(new(0, 0.63f, 0.58f)), s_neckUp = Vector3.Cross(s_neckAlong, Vector3.UnitX);
    static readonly Loft s_neck = new(new float[,] {
        { -0.04f, 0.270f, -0.255f, -0.04f, 0, 0.176f, 1.8f, 2.0f },
        { 0.10f, 0.260f, -0.272f, -0.05f, 0, 0.157f, 1.7f, 2.0f },
        { 0.24f, 0.250f, -0.256f, -0.05f, 0, 0.134f, 1.7f, 2.0f },
        { 0.40f, 0.238f, -0.224f, -0.03f, 0, 0.113f, 1.75f, 2.0f },
        { 0.56f, 0.214f, -0.188f, -0.02f, 0, 0.092f, 1.8f, 2.0f },
        { 0.74f, 0.166f, -0.144f,  0.00f, 0, 0.073f, 1.8f, 2.0f },
        { 0.88f, 0.110f, -0.104f,  0.00f, 0, 0.062f, 1.9f, 2.0f },
        { 0.97f, 0.056f, -0.072f,  0.00f, 0, 0.050f, 1.9f, 2.0f },
    });

    // along y: position, front, back, widest, side centre, half width, squareness
    static readonly Loft s_fore = new(new float[,] {
        { 0.030f, 0.607f, 0.532f, 0.570f, 0.150f, 0.036f, 2, 2 },
        { 0.065f, 0.608f, 0.520f, 0.566f, 0.150f, 0.040f, 2, 2 },
        { 0.105f, 0.598f, 0.522f, 0.561f, 0.150f, 0.0340f, 2, 2 },
        { 0.145f, 0.579f, 0.498f, 0.541f, 0.150f, 0.034f, 2, 2 },
        { 0.178f, 0.563f, 0.473f, 0.522f, 0.150f, 0.0375f, 2, 2 },
        { 0.215f, 0.557f, 0.478f, 0.522f, 0.150f, 0.0335f, 2, 2 },
        { 0.260f, 0.552f, 0.487f, 0.524f, 0.150f, 0.0265f, 2, 2 },
        { 0.340f, 0.552f, 0.489f, 0.525f, 0.150f, 0.0260f, 2, 2 },
        { 0.420f, 0.556f, 0.488f, 0.526f, 0.150f, 0.0290f, 2, 2 },
        { 0.455f, 0.567f, 0.482f, 0.528f, 0.150f, 0.0370f, 2.2f, 2 },
        { 0.495f, 0.576f, 0.473f, 0.530f, 0.150f, 0.0430f, 2.4f, 2 },
        { 0.530f, 0.574f, 0.474f, 0.530f, 0.150f, 0.0425f, 2.4f, 2 },
        { 0.575f, 0.567f, 0.480f, 0.528f, 0.150f, 0.0400f, 2.2f, 2 },
        { 0.640f, 0.568f, 0.462f, 0.520f, 0.151f, 0.0450f, 2, 2 },
        { 0.720f, 0.577f, 0.434f, 0.510f, 0.153f, 0.0570f, 2, 2 },
        { 0.800f, 0.595f, 0.402f, 0.500f, 0.156f, 0.0680f, 2, 2 },
        { 0.880f, 0.630f, 0.370f, 0.500f, 0.158f, 0.0760f, 2, 2 },
        { 0.980f, 0.680f, 0.360f, 0.520f, 0.155f, 0.0820f, 2, 2 },
        { 1.080f, 0.706f, 0.366f, 0.530f, 0.145f, 0.0820f, 2, 2 },
        { 1.200f, 0.680f, 0.370f, 0.510f, 0.122f, 0.0740f, 2, 2 },
        { 1.320f, 0.600f, 0.350f, 0.460f, 0.085f, 0.0600f, 2, 2 },
        { 1.440f, 0.480f, 0.300f, 0.390f, 0.040f, 0.0350f, 2, 2 },
    });
    static readonly Loft s_hind = new(new float[,] {
        { 0.030f, -0.623f, -0.698f, -0.660f, 0.150f, 0.036f, 2, 2 },
        { 0.065f, -0.622f, -0.710f, -0.664f, 0.150f, 0.040f, 2, 2 },
        { 0.105f, -0.632f, -0.708f, -0.669f, 0.150f, 0.0340f, 2, 2 },
        { 0.145f, -0.653f, -0.734f, -0.692f, 0.150f, 0.034f, 2, 2 },
        { 0.182f, -0.675f, -0.763f, -0.715f, 0.150f, 0.038f, 2, 2 },
        { 0.218f, -0.679f, -0.758f, -0.715f, 0.150f, 0.0340f, 2, 2 },
        { 0.270f, -0.679f, -0.750f, -0.714f, 0.150f, 0.0280f, 2, 2 },
        { 0.350f, -0.677f, -0.751f, -0.713f, 0.150f, 0.0275f, 2, 2 },
        { 0.430f, -0.676f, -0.753f, -0.712f, 0.150f, 0.0300f, 2, 2 },
        { 0.500f, -0.669f, -0.768f, -0.712f, 0.150f, 0.0380f, 2.2f, 2 },
        { 0.550f, -0.660f, -0.784f, -0.712f, 0.150f, 0.0430f, 2.3f, 2 },
        { 0.590f, -0.659f, -0.803f, -0.717f, 0.150f, 0.0420f, 2.3f, 2 },
        { 0.625f, -0.655f, -0.815f, -0.717f, 0.150f, 0.0370f, 2.1f, 2 },
        { 0.655f, -0.644f, -0.803f, -0.709f, 0.150f, 0.0350f, 2, 2 },
        { 0.700f, -0.616f, -0.785f, -0.690f, 0.150f, 0.0380f, 2, 2 },
        { 0.760f, -0.568f, -0.765f, -0.650f, 0.152f, 0.0500f, 2, 2 },
        { 0.820f, -0.516f, -0.765f, -0.618f, 0.155f, 0.0620f, 2, 2 },
        { 0.880f, -0.448f, -0.778f, -0.588f, 0.158f, 0.0730f, 2, 2 },
        { 0.940f, -0.378f, -0.808f, -0.578f, 0.158f, 0.0860f, 2, 2 },
        { 1.020f, -0.336f, -0.842f, -0.570f, 0.152f, 0.1000f, 2, 2 },
        { 1.120f, -0.330f, -0.876f, -0.590f, 0.140f, 0.1100f, 2, 2 },
        { 1.200f, -0.345f, -0.888f, -0.600f, 0.126f, 0.1130f, 2, 2 },
        { 1.270f, -0.400f, -0.835f, -0.605f, 0.098f, 0.0880f, 2, 2 },
        { 1.330f, -0.470f, -0.690f, -0.590f, 0.050f, 0.0400f, 2, 2 },
    });
    static readonly Loft s_hoof = new(new float[,] {
        { 0.000f, 0.064f, -0.060f, 0.002f, 0.150f, 0.0610f, 2, 2 },
        { 0.050f, 0.038f, -0.066f, -0.012f, 0.150f, 0.0530f, 2, 2 },
        { 0.100f, 0.008f, -0.076f, -0.030f, 0.150f, 0.0430f, 2, 2 },
    });

    // Where the hooves stand.
    const float ForeHoof = 0.585f, HindHoof = -0.647f;

    public static float Distance(Vector3 p) => Join(Earless(p), HorseHead.Ear(p with { X = MathF.Abs(p.X) }), 0.03f);

    /// <summary>What mane and forelock lie on; ears would push them aside.</summary>
    public static float Earless(Vector3 p)
    {
        p.X = MathF.Abs(p.X);
        Vector3 q = ToNeck(p);
        float d = s_trunk.Distance(p.Z, p.Y, p.X);
        d = Join(d, Ellipsoid(p, new(0.03f, 1.09f, 0.55f), new(0.16f, 0.19f, 0.175f)), 0.10f); // breast
        d = Join(d, s_neck.Distance(q.Z, q.Y, q.X), 0.10f);
        d = Join(d, s_fore.Distance(p.Y, p.Z, p.X), 0.09f);
        d = Join(d, s_hind.Distance(p.Y, p.Z, p.X), 0.11f);
        d = Join(d, RoundCone(p, new(0, 1.340f, -0.80f), new(0, 1.285f, -0.870f), 0.038f, 0.028f), 0.08f); // dock
        d = Join(d, Hoof(p, ForeHoof), 0.005f);
        d = Join(d, Hoof(p, HindHoof), 0.005f);
        return Join(d - Muscles(p), HorseHead.Skull(p), 0.035f);
    }

    /// <summary>Cut flat by the ground and by the sloping hairline.</summary>
    static float Hoof(Vector3 p, float z) => Cut(Cut(s_hoof.Distance(p.Y, p.Z - z, p.X), AboveHairline(p, z), 0.008f), -p.Y, 0.006f);
    static float AboveHairline(Vector3 p, float z) => (p.Y - 0.066f - 0.46f * (p.Z - z)) * 0.9f;
    public static bool InHoof(Vector3 p) => p.Y < 0.12f && AboveHairline(p, p.Z > 0 ? ForeHoof : HindHoof) < 0;

    /// <summary>Soft s_strokes drawn on the side view: from, to (z, y), width, height.</summary>
    static readonly (Vector2 From, Vector2 To, float Width, float Height)[] s_strokes =
    [
        (new(0.24f, 1.40f), new(0.36f, 0.94f), 0.038f, -0.013f),      // behind the shoulder blade
        (new(0.36f, 1.44f), new(0.66f, 1.06f), 0.060f, 0.010f),      // shoulder blade
        (new(0.36f, 0.90f), new(0.52f, 1.12f), 0.050f, 0.018f),       // triceps
        (new(0.66f, 1.16f), new(0.66f, 1.00f), 0.045f, 0.010f),      // point of shoulder
        (new(0.68f, 1.20f), new(1.10f, 1.70f), 0.024f, -0.011f),    // jugular groove
        (new(0.50f, 1.54f), new(0.74f, 1.22f), 0.045f, -0.006f),     // before the shoulder
        (new(-0.22f, 1.40f), new(-0.42f, 1.36f), 0.050f, 0.010f),    // point of hip
        (new(-0.20f, 1.34f), new(-0.32f, 1.02f), 0.050f, -0.016f),   // flank
        (new(-0.37f, 1.00f), new(-0.45f, 0.84f), 0.042f, 0.013f),     // stifle
        (new(-0.76f, 1.24f), new(-0.69f, 0.88f), 0.040f, -0.009f),    // between the thigh muscles
        (new(-0.56f, 0.92f), new(-0.70f, 0.70f), 0.030f, 0.006f),      // gaskin
        (new(-0.755f, 0.62f), new(-0.690f, 0.76f), 0.014f, -0.008f),   // above the hock
        (new(-0.692f, 0.20f), new(-0.715f, 0.52f), 0.008f, -0.003f),   // before the tendons
        (new(0.506f, 0.20f), new(0.506f, 0.48f), 0.008f, -0.003f),
    ];

    static float Muscles(Vector3 p)
    {
        float height = 0;
        foreach (var (from, to, width, peak) in s_strokes)
        {
            Vector2 half = (to - from) / 2, off = new Vector2(p.Z, p.Y) - from - half;
            float length = half.Length(), along = Vector2.Dot(off, half) / (length * length), across = (off.X * half.Y - off.Y * half.X) / (length * width);
            float far = along * along * 2 + across * across;
            if (far < 7) height += peak * MathF.Exp(-far);
        }
        return height * Math.Clamp((p.X - 0.03f) / 0.06f, 0, 1);
    }

    /// <summary>The s_neck's frame: x sideways, y towards the crest, z from shoulder to poll.</summary>
    public static Vector3 ToNeck(Vector3 p) { p -= s_neckRoot; return new(p.X, Vector3.Dot(p, s_neckUp), Vector3.Dot(p, s_neckAlong)); }
    public static Vector3 FromNeck(Vector3 p) => s_neckRoot + new Vector3(p.X, 0, 0) + s_neckUp * p.Y + s_neckAlong * p.Z;

    /// <summary>The z of the leg's core at the height of p.</summary>
    public static float LegMiddle(Vector3 p) => (p.Z > 0 ? s_fore : s_hind).Widest(p.Y);

    /// <summary>Where triangles are worth most: the outline from the side, thin legs, the face, and joints that bend.</summary>
    public static float Care(Vector3 p)
    {
        p.X = MathF.Abs(p.X);
        float Near(Vector3 place, float reach) => MathF.Exp(-(p - place).LengthSquared() / (reach * reach));
        return 1 + 6 * MathF.Exp(-p.X * p.X / 0.0016f) + 8 * Math.Clamp((0.9f - p.Y) * 5, 0, 1)
            + 24 * Near(HorseHead.FromHead(new(0.05f, 0.01f, 0.25f)), 0.32f) + 12 * Near(HorseHead.FromHead(HorseHead.Eye), 0.05f) + 16 * Near(Joints.EarTip, 0.10f)
            + 3 * (Near(Joints.Knee, 0.08f) + Near(Joints.ForeFetlock, 0.06f) + Near(Joints.Hock, 0.08f) + Near(Joints.HindFetlock, 0.06f));
    }
}
