using static Content.Sdf;

namespace Content;

using HorseMotion;

/// <summary>The head in its own frame: x sideways, y towards the face line, z from poll to muzzle.</summary>
static class HorseHead
{
    static readonly Vector3 s_forward = Vector3.Normalize(Joints.Muzzle - Joints.Poll);
    public static readonly Vector3 Up = Vector3.Cross(s_forward, Vector3.UnitX);

    public static Vector3 ToHead(Vector3 p) { p -= Joints.Poll; return new(p.X, Vector3.Dot(p, Up), Vector3.Dot(p, s_forward)); }
    public static Vector3 FromHead(Vector3 p) => Joints.Poll + new Vector3(p.X, 0, 0) + Up * p.Y + s_forward * p.Z;

    public static readonly Vector3 Eye = new(0.069f, 0.052f, 0.154f), EyeOut = Vector3.Normalize(new(0.90f, 0.20f, 0.28f));
    public static readonly Vector3 MouthCorner = new(0.056f, -0.036f, 0.450f);
    public const float EyeRadius = 0.033f;
    public static readonly Vector3 EyeHigh = Vector3.Normalize(Vector3.Cross(new(0, -0.22f, 1), EyeOut)), EyeLong = Vector3.Cross(EyeOut, EyeHigh);

    static readonly Loft s_skull = new(new float[,] {
        { -0.060f, 0.050f, -0.060f, 0.010f, 0, 0.052f, 2.0f, 2.0f },
        {  0.000f, 0.082f, -0.110f, 0.020f, 0, 0.072f, 2.1f, 2.0f },
        {  0.060f, 0.098f, -0.150f, 0.030f, 0, 0.083f, 2.3f, 1.9f },
        {  0.120f, 0.101f, -0.168f, 0.036f, 0, 0.091f, 2.5f, 1.8f },
        {  0.180f, 0.096f, -0.162f, 0.034f, 0, 0.091f, 2.6f, 1.8f },
        {  0.240f, 0.084f, -0.130f, 0.024f, 0, 0.080f, 2.5f, 1.9f },
        {  0.320f, 0.069f, -0.094f, 0.010f, 0, 0.062f, 2.4f, 2.0f },
        {  0.400f, 0.057f, -0.074f, 0.000f, 0, 0.052f, 2.3f, 2.1f },
        {  0.460f, 0.049f, -0.060f, -0.005f, 0, 0.048f, 2.3f, 2.2f },
        {  0.505f, 0.036f, -0.046f, -0.008f, 0, 0.045f, 2.2f, 2.2f },
    });

    /// <summary>The head without its ears.</summary>
    public static float Skull(Vector3 p)
    {
        p = ToHead(p);
        float d = s_skull.Distance(p.Z, p.Y, p.X);
        if (d > 0.2f) return d; // nothing of the head reaches so far
        d = Join(d, Ellipsoid(p, new(0.044f, -0.066f, 0.108f), new(0.038f, 0.094f, 0.090f)), 0.03f); // cheek
        d = Join(d, RoundCone(p, new(0.066f, 0.008f, 0.210f), new(0.040f, -0.004f, 0.340f), 0.012f, 0.008f), 0.04f); // facial crest
        d = Join(d, Ellipsoid(p, new(0.000f, -0.008f, 0.508f), new(0.046f, 0.038f, 0.054f)), 0.03f); // nose and upper lip
        d = Join(d, Ellipsoid(p, new(0, -0.056f, 0.496f), new(0.034f, 0.024f, 0.046f)), 0.02f); // lower lip and chin
        d = EyeSocket(d, p);
        d = Join(d, Ellipsoid(p, new(0.036f, 0.010f, 0.510f), new(0.016f, 0.025f, 0.028f)), 0.02f); // nostril wing
        d = Cut(d, -RoundCone(p, new(0.050f, 0.022f, 0.500f), new(0.042f, 0.000f, 0.534f), 0.007f, 0.012f), 0.010f);
        return Cut(d, -RoundCone(p, new(0.056f, -0.036f, 0.450f), new(0.020f, -0.038f, 0.575f), 0.003f, 0.004f), 0.008f); // mouth
    }

    static float EyeSocket(float d, Vector3 p)
    {
        d = Join(d, Ellipsoid(p, Eye + new Vector3(0.006f, 0.018f, -0.004f), new(0.014f, 0.016f, 0.036f)), 0.04f); // brow
        Vector3 e = p - Eye;
        float x = Vector3.Dot(e, EyeLong) - 0.001f, y = Vector3.Dot(e, EyeHigh), z = Vector3.Dot(e, EyeOut);
        // Two shallow arcs that meet in the corners of the eye.
        float opening = (MathF.Abs(y + 0.06f * x) / (y > 0 ? 0.0215f : 0.0185f) + x * x / (0.0325f * 0.0325f) - 1) * 0.0140f;
        float lids = new Vector2(opening - 0.002f, z - 0.0240f + (y > 0 ? 0 : 0.002f)).Length() - 0.0060f;
        d = Join(d, lids, 0.012f);
        return Cut(d, -MathF.Max(opening, 0.010f - z), 0.003f);
    }

    // along the ear: position, open side, back, widest, inward curl, half width
    static readonly Loft s_earShell = new(new float[,] {
        { -0.030f, 0.022f, -0.026f, 0, 0.000f, 0.023f, 2, 2 },
        {  0.010f, 0.021f, -0.029f, 0, 0.000f, 0.028f, 2, 2 },
        {  0.040f, 0.015f, -0.030f, 0, 0.003f, 0.034f, 2.6f, 2 },
        {  0.072f, 0.012f, -0.026f, 0, 0.004f, 0.032f, 2.6f, 2 },
        {  0.100f, 0.009f, -0.019f, 0, 0.002f, 0.024f, 2.4f, 2 },
        {  0.122f, 0.006f, -0.012f, 0, -0.004f, 0.013f, 2, 2 },
        {  0.138f, 0.003f, -0.005f, 0, -0.009f, 0.004f, 2, 2 },
    });
    static readonly Loft s_earHollow = new(new float[,] {
        { 0.012f, 0.030f, 0.004f, 0.014f, 0.002f, 0.008f, 2, 2 },
        { 0.040f, 0.044f, -0.017f, 0.010f, 0.003f, 0.022f, 2, 2 },
        { 0.072f, 0.040f, -0.014f, 0.010f, 0.004f, 0.021f, 2, 2 },
        { 0.098f, 0.032f, -0.007f, 0.008f, 0.002f, 0.013f, 2, 2 },
        { 0.116f, 0.020f, 0.000f, 0.008f, -0.003f, 0.004f, 2, 2 },
    });
    static readonly Vector3 s_earAlong = Vector3.Normalize(Joints.EarTip - Joints.EarBase);
    static readonly Vector3 s_earSide = Vector3.Normalize(Vector3.Cross(s_earAlong, new(0.5f, 0, 1))), s_earOpen = Vector3.Cross(s_earSide, s_earAlong);

    public static float Ear(Vector3 p) => Cut(In(s_earShell, p), -In(s_earHollow, p), 0.005f);
    static float In(Loft loft, Vector3 p) => loft.Distance(EarHeight(p), TowardsOpening(p), Vector3.Dot(p - Joints.EarBase, s_earSide));
    static float TowardsOpening(Vector3 p) => Vector3.Dot(p - Joints.EarBase, s_earOpen);
    public static float EarHeight(Vector3 p) => Vector3.Dot(p - Joints.EarBase, s_earAlong);
    public static bool InsideEar(Vector3 p) => MathF.Abs(In(s_earHollow, p)) < MathF.Abs(In(s_earShell, p)) || EarHeight(p) > 0.09f && TowardsOpening(p) > 0;
}
