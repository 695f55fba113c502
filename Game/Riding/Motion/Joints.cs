namespace HorseMotion;

/// <summary>
/// The joints of a standing horse in metres; those of the legs are on its right side. The withers are 1.50 m high. Body, hair, tack,
/// skeleton and gaits are all based on these points.
/// </summary>
static class Joints
{
    public static readonly Vector3
        Pelvis = new(0, 1.27f, -0.55f), Loin = new(0, 1.31f, -0.20f), Back = new(0, 1.31f, 0.12f), Withers = new(0, 1.37f, 0.36f),
        NeckBase = new(0, 1.26f, 0.62f), NeckMid = new(0, 1.57f, 0.88f), Poll = new(0, 1.85f, 1.09f),
        Muzzle = new(0, 1.512f, 1.472f), Jaw = new(0, 1.74f, 1.17f), Lip = new(0, 1.524f, 1.436f),
        EarBase = new(0.062f, 1.945f, 1.095f), EarTip = new(0.078f, 2.085f, 1.125f),
        Dock = new(0, 1.35f, -0.86f), TailMid = new(0, 1.03f, -1.02f), TailEnd = new(0, 0.62f, -1.00f);

    public static readonly Vector3
        Shoulder = new(0.16f, 1.07f, 0.655f), Elbow = new(0.155f, 0.85f, 0.50f), Knee = new(0.15f, 0.49f, 0.528f),
        ForeFetlock = new(0.15f, 0.178f, 0.522f), ForeCoronet = new(0.15f, 0.085f, 0.575f), ForeToe = new(0.15f, 0, 0.635f);

    public static readonly Vector3
        Hip = new(0.13f, 1.20f, -0.62f), Stifle = new(0.165f, 0.895f, -0.455f), Hock = new(0.15f, 0.562f, -0.715f),
        HindFetlock = new(0.15f, 0.182f, -0.715f), HindCoronet = new(0.15f, 0.085f, -0.655f), HindToe = new(0.15f, 0, -0.595f);
}
