using static Content.Sdf;

namespace Content;

using HorseMotion;

/// <summary>
/// The shape of the head in its own coordinates: X points sideways, Y towards the front of the face, Z from the poll to the muzzle.
/// </summary>
static class HorseHead
{
    static readonly Vector3 s_forward = Vector3.Normalize(Joints.Muzzle - Joints.Poll);
    public static readonly Vector3 Up = Vector3.Cross(s_forward, Vector3.UnitX);

    public static Vector3 ToHead(Vector3 p) { p -= Joints.Poll; return new(p.X, Vector3.Dot(p, Up), Vector3.Dot(p, s_forward)); }
    public static Vector3 FromHead(Vector3 p) => Joints.Poll + new Vector3(p.X, 0, 0) + Up * p.Y + s_forward * p.Z;

    /// <summary>Returns 1 on the head, fading to 0 a little way down the neck.</summary>
    public static float Share(Vector3 p) =>
        Ramp(0.10f, -0.01f, RoundCone(ToHead(p), new(0, -0.02f, 0.12f), new(0, -0.01f, 0.50f), 0.185f, 0.14f));

    public static readonly Vector3 Eye = new(0.074f, 0.044f, 0.152f), EyeOut = Vector3.Normalize(new(0.90f, 0.14f, 0.34f));
    public static readonly Vector3 MouthCorner = new(0.056f, -0.048f, 0.448f);
    public const float EyeRadius = 0.037f;
    public static readonly Vector3 EyeHigh = Vector3.Normalize(Vector3.Cross(new(0, 0.46f, 1), EyeOut)),
        EyeLong = Vector3.Cross(EyeOut, EyeHigh);

    static readonly Loft s_skull = new(new float[,] {
        { -0.085f, 0.052f, -0.030f, 0.020f, 0, 0.056f, 2, 2 },
        { -0.020f, 0.090f, -0.085f, 0.030f, 0, 0.082f, 2.3f, 2 },
        { 0.060f, 0.105f, -0.135f, 0.034f, 0, 0.091f, 2.5f, 1.8f },
        { 0.130f, 0.107f, -0.165f, 0.036f, 0, 0.099f, 2.8f, 1.7f },
        { 0.200f, 0.099f, -0.162f, 0.024f, 0, 0.093f, 2.5f, 1.7f },
        { 0.270f, 0.086f, -0.140f, 0.006f, 0, 0.079f, 2.2f, 1.8f },
        { 0.340f, 0.076f, -0.114f, -0.008f, 0, 0.066f, 2.1f, 1.9f },
        { 0.410f, 0.069f, -0.094f, -0.014f, 0, 0.059f, 2.1f, 2.1f },
        { 0.470f, 0.062f, -0.082f, -0.014f, 0, 0.059f, 2.2f, 2.2f },
        { 0.515f, 0.046f, -0.066f, -0.012f, 0, 0.052f, 2.3f, 2.2f },
    });

    /// <summary>Returns the distance to the head without its ears.</summary>
    public static float Skull(Vector3 p)
    {
        p = ToHead(p);
        float d = s_skull.Distance(p.Z, p.Y, p.X);
        if (d > 0.2f) return d; // outside of the head
        d = Join(d, Jowl(p), 0.016f);
        d = Join(d, RoundCone(p, new(0.026f, -0.140f, 0.200f), new(0.014f, -0.072f, 0.440f), 0.024f, 0.018f), 0.025f); // jawbone
        d = Join(d, RoundCone(p, new(0.080f, -0.008f, 0.150f), new(0.063f, -0.008f, 0.280f), 0.012f, 0.009f), 0.026f); // cheekbone
        d = Join(d, RoundCone(p, new(0.022f, 0.068f, 0.200f), new(0.012f, 0.040f, 0.450f), 0.022f, 0.019f), 0.02f); // bridge of the nose
        d = Cut(d, -Ellipsoid(p, new(0.104f, 0.098f, 0.078f), new(0.026f, 0.020f, 0.026f)), 0.028f); // hollow above the eye
        return p.Z < 0.3f ? EyeSocket(d, p) : Muzzle(d, p);
    }

    /// <summary>The round cheek, which leans inwards at the bottom.</summary>
    static float Jowl(Vector3 p) =>
        Ellipsoid(p with { X = p.X - 0.16f * (p.Y + 0.08f) + 0.05f * (p.Z - 0.14f) }, new(0.058f, -0.080f, 0.142f),
            new(0.037f, 0.112f, 0.118f));

    static float Muzzle(float d, Vector3 p)
    {
        d = Join(d, Box(p, new(0, -0.022f, 0.512f), new(0.053f, 0.046f, 0.054f), 0.043f), 0.025f); // upper lip
        d = Join(d, Ellipsoid(p, new(0, -0.068f, 0.506f), new(0.044f, 0.024f, 0.047f)), 0.012f); // lower lip
        d = Join(d, Ellipsoid(p, new(0, -0.082f, 0.478f), new(0.032f, 0.026f, 0.032f)), 0.018f); // chin
        d = Join(d, Ellipsoid(p, new(0.037f, 0.017f, 0.506f), new(0.027f, 0.033f, 0.038f)), 0.016f); // wing of the nostril
        d = Cut(d, -Nostril(p), 0.010f);
        return d + 0.003f * Mouth(p);
    }

    /// <summary>The nostril has the shape of a comma: wide at the bottom, with a tail that points up and back.</summary>
    public static float Nostril(Vector3 p) =>
        Chain(p, 0.004f, new(0.048f, 0.006f, 0.532f, 0.015f), new(0.050f, 0.024f, 0.522f, 0.013f), new(0.058f, 0.036f, 0.496f, 0.004f));

    /// <summary>Returns 1 where the lips meet.</summary>
    public static float Mouth(Vector3 p)
    {
        float line = MouthCorner.Y - 0.013f * Ramp(MouthCorner.Z - 0.01f, MouthCorner.Z + 0.07f, p.Z), off = (p.Y - line) / 0.0045f;
        return MathF.Exp(-off * off) * Ramp(MouthCorner.Z - 0.015f, MouthCorner.Z + 0.005f, p.Z);
    }

    static float EyeSocket(float d, Vector3 p)
    {
        Vector3 e = p - Eye;
        float x = Vector3.Dot(e, EyeLong), y = Vector3.Dot(e, EyeHigh), z = Vector3.Dot(e, EyeOut);
        d = Join(d, Ellipsoid(new(x, y + 7 * x * x, z), new(-0.002f, 0.033f, 0.008f), new(0.046f, 0.013f, 0.022f)), 0.02f); // brow
        // The lids cover the eyeball; the upper one is thicker.
        d = Join(d, e.Length() - EyeRadius - 0.0025f - 0.003f * Ramp(-0.01f, 0.015f, y), 0.010f);
        return float.Lerp(d, e.Length() - EyeRadius + 0.003f, Ramp(1.15f, 0.80f, BetweenLids(p)) * Ramp(0, 0.01f, z));
    }

    /// <summary>Returns 1 at the edges of the lids, which are two arcs that meet in the corners of the eye.</summary>
    public static float BetweenLids(Vector3 p)
    {
        var on = Vector2.Abs(OnEye(p));
        return on.Y + MathF.Pow(on.X, 2.4f);
    }

    /// <summary>Returns the position within the eye: from corner to corner and from lid to lid, each from -1 to 1.</summary>
    public static Vector2 OnEye(Vector3 p)
    {
        float x = Vector3.Dot(p - Eye, EyeLong) / 0.032f;
        return new(x, (Vector3.Dot(p - Eye, EyeHigh) + 0.002f * x) / 0.0185f);
    }

    // Along the ear: position, open side, back, widest place, inward curl, half width.
    static readonly Loft s_earShell = new(new float[,] {
        { -0.060f, 0.012f, -0.016f, 0, -0.012f, 0.012f, 2, 2 },
        { -0.025f, 0.025f, -0.033f, 0, -0.007f, 0.027f, 2, 2 },
        { 0.008f, 0.025f, -0.034f, 0, -0.001f, 0.032f, 2, 2 },
        { 0.040f, 0.018f, -0.034f, 0, 0.004f, 0.037f, 2.6f, 2 },
        { 0.070f, 0.013f, -0.030f, 0, 0.005f, 0.035f, 2.6f, 2 },
        { 0.097f, 0.010f, -0.022f, 0, 0.001f, 0.026f, 2.4f, 2 },
        { 0.119f, 0.008f, -0.012f, 0, -0.007f, 0.014f, 2, 2 },
        { 0.139f, 0.006f, -0.002f, 0.002f, -0.016f, 0.003f, 2, 2 },
    });
    static readonly Loft s_earHollow = new(new float[,] {
        { 0.010f, 0.032f, 0.006f, 0.016f, 0.002f, 0.008f, 2, 2 },
        { 0.040f, 0.044f, -0.019f, 0.010f, 0.004f, 0.025f, 2, 2 },
        { 0.070f, 0.040f, -0.015f, 0.010f, 0.005f, 0.024f, 2, 2 },
        { 0.095f, 0.032f, -0.007f, 0.008f, 0.001f, 0.015f, 2, 2 },
        { 0.113f, 0.020f, 0.001f, 0.008f, -0.005f, 0.004f, 2, 2 },
    });
    static readonly Vector3 s_earAlong = Vector3.Normalize(Joints.EarTip - Joints.EarBase);
    static readonly Vector3 s_earSide = Vector3.Normalize(Vector3.Cross(s_earAlong, new(0.5f, 0, 1))),
        s_earOpen = Vector3.Cross(s_earSide, s_earAlong);

    public static float Ear(Vector3 p) => Cut(In(s_earShell, p), -In(s_earHollow, p), 0.005f);
    static float In(Loft loft, Vector3 p) => loft.Distance(EarHeight(p), TowardsOpening(p), Vector3.Dot(p - Joints.EarBase, s_earSide));
    static float TowardsOpening(Vector3 p) => Vector3.Dot(p - Joints.EarBase, s_earOpen);
    public static float EarHeight(Vector3 p) => Vector3.Dot(p - Joints.EarBase, s_earAlong);
    public static bool InsideEar(Vector3 p) => MathF.Abs(In(s_earHollow, p)) < MathF.Abs(In(s_earShell, p))
        || EarHeight(p) > 0.09f && TowardsOpening(p) > 0;
}
