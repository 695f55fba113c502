using static Content.Sdf;

namespace Content;

/// <summary>
/// The head as a distance field, and the lines that modelling, painting and animation share. Only the right half is defined.
/// </summary>
sealed class RiderHead
{
    readonly Features m_face;
    readonly float m_young, m_old, m_wide, m_mouthWidth;

    public readonly Vector3 Eye;
    public readonly float Ball, EyeHalf, MouthY, NoseY, BrowY;
    public float Lid => Ball + 0.0015f;
    public float Corner => m_mouthWidth;

    public RiderHead(Features face)
    {
        (m_face, m_young, m_old) = (face, face.Young, face.Old);
        m_wide = face.Width * 0.0055f;
        Eye = new Vector3(0.0335f + m_wide * 0.3f + 0.0010f * m_young, 1.5330f - 0.0090f * m_young, 0.0550f);
        Ball = 0.0226f + 0.0008f * face.Eyes + 0.0018f * m_young;
        EyeHalf = 0.0172f + 0.0010f * face.Eyes + 0.0018f * m_young - 0.0008f * m_old;
        MouthY = 1.4750f + 0.0045f * m_young;
        NoseY = 1.5040f - 0.0010f * m_young - 0.0020f * m_old - 0.0020f * MathF.Max(0, face.Nose);
        BrowY = Eye.Y + 0.0242f - 0.0010f * m_old + 0.0015f * m_young;
        m_mouthWidth = 0.0245f + 0.0022f * face.Mouth - 0.0042f * m_young;
    }

    public float Field(Vector3 p)
    {
        float inside = MathF.Max(MathF.Abs(p.Y - Line(p.X)) - Gap(p.X), MathF.Max(p.X - m_mouthWidth, 0.0520f - p.Z));
        return Join(Cut(Shut(p), -inside, 0.0010f), Ear(p), 0.006f);
    }

    /// <summary>Returns the distance to the face without ears and without the space behind the lips.</summary>
    public float Shut(Vector3 p)
    {
        float jaw = m_face.Jaw * 0.0058f - m_young * 0.0045f, cheek = m_face.Cheeks * 0.0035f + m_young * 0.0065f - m_old * 0.0035f;
        float chin = m_face.Chin * 0.003f - m_young * 0.002f, chinY = 1.4475f + m_young * 0.0100f - m_face.Chin * 0.0032f,
            lips = m_face.Lips * 0.0013f - m_old * 0.0010f;

        float d = Skull(p);
        d = Join(d, Ellipsoid(p, new(0, 1.5140f, 0.0180f), new(0.0560f + m_wide + 0.0055f * m_young, 0.0680f, 0.0590f)), 0.045f);
        d = Join(d, RoundCone(p, new(0.0400f + m_wide + jaw + 0.003f * m_young, 1.4880f, 0.002f),
            new(0.006f + jaw * 0.6f, chinY + 0.0030f, 0.0560f), 0.0165f, 0.0140f), 0.040f);
        d = Join(d, Ellipsoid(p, new(0.0370f + m_wide, 1.5000f + 0.003f * m_young - 0.004f * m_old, 0.0460f),
            new(0.0240f, 0.0220f, 0.0255f + cheek)), 0.032f);
        d = Join(d, Ellipsoid(p, new(0, chinY, 0.0635f + chin * 0.6f), new(0.0170f + jaw * 0.8f, 0.0125f, 0.0130f + chin * 0.4f)), 0.024f);
        d = Join(d, Ellipsoid(p, new(0, MouthY, 0.0655f), new(0.0270f, 0.0190f, 0.0190f)), 0.026f);
        d = Join(d, RoundCone(p, new(0.010f, BrowY + 0.004f, 0.0670f), new(0.043f, BrowY + 0.004f, 0.0510f), 0.0090f, 0.0080f), 0.026f);
        if (m_old > 0)
        {
            d = Join(d, Ellipsoid(p, new(0.0260f + 0.0090f * m_old, 1.4640f, 0.0380f), new(0.0125f, 0.0150f, 0.0170f)), 0.026f);    // jowl
            // Hollow below the cheekbone.
            d = Cut(d, -Ellipsoid(p, new(0.0860f - 0.0130f * m_old, 1.4980f, 0.0570f), new(0.0160f, 0.0200f, 0.0200f)), 0.020f);
        }
        d = Cut(d, -Ellipsoid(p, Eye + new Vector3(0.0010f, 0.0030f, 0.0395f), new(0.0270f, 0.0165f, 0.0170f + 0.002f * m_old)), 0.022f);

        d = Join(d, (p - Eye).Length() - Lid, 0.0060f);
        d = Cut(d, -Opening(p - Eye), 0.0012f);
        d = Join(d, Nose(p), 0.014f);

        // Two lips with a small dip above and a soft part below, around a gap that is closed in the rest position.
        float upper = 0.0040f + lips, lower = 0.0052f + lips, w = m_mouthWidth;
        d = Join(d, RoundCone(p, new(0.0050f, Line(0.005f) + Gap(0.005f) + 0.0034f, 0.0845f),
            new(w * 0.86f, Line(w * 0.86f) + 0.0016f, 0.0705f), upper, 0.0016f), 0.006f);
        d = Join(d, RoundCone(p, new(0, Line(0) - Gap(0) - 0.0042f, 0.0810f), new(w * 0.76f, Line(w * 0.76f) - 0.0028f, 0.0705f), lower,
            0.0022f), 0.007f);
        return Cut(d, -RoundCone(p, new(0, MouthY + 0.0120f, 0.0985f), new(0, MouthY + 0.0200f, 0.1010f), 0.0030f, 0.0028f), 0.010f);
    }

    float Nose(Vector3 p)
    {
        float size = m_face.Nose * 0.0016f + m_old * 0.0009f - m_young * 0.0013f, bridge = m_face.Bridge * 0.0022f - m_young * 0.0018f,
            wings = m_face.Wings * 0.0016f - m_young * 0.0006f;
        float tip = 0.0925f + size * 1.6f;
        float d = RoundCone(p, new(0, Eye.Y + 0.0100f, 0.0730f + bridge), new(0, NoseY + 0.0035f, tip - 0.0020f), 0.0052f,
            0.0062f + size * 0.4f);
        d = Join(d, Ellipsoid(p, new(0, NoseY, tip), new Vector3(0.0088f + wings * 0.4f, 0.0078f, 0.0082f) + new Vector3(size * 0.6f)),
            0.008f);
        d = Join(d, Ellipsoid(p, new(0.0098f + wings, NoseY - 0.0022f, 0.0835f), new(0.0056f, 0.0056f, 0.0080f)), 0.007f);
        return Cut(d, -Ellipsoid(p, new(0.0058f + wings * 0.5f, NoseY - 0.0090f, 0.0885f), new(0.0030f, 0.0030f, 0.0044f)), 0.0030f);
    }

    public static float Skull(Vector3 p) => Ellipsoid(p, new(0, 1.573f, -0.015f), new(0.0750f, 0.0860f, 0.0940f));

    /// <summary>The line between the lips, with slightly raised corners; and half the gap with which they are modelled.</summary>
    public float Line(float x) => MouthY + MathF.Min(x * x, 0.0009f) * 3.2f - 0.0006f * MathF.Exp(-x * x * 40000);
    public float Gap(float x) => 0.0030f * MathF.Sqrt(MathF.Max(0, 1 - x * x / (m_mouthWidth * m_mouthWidth)));

    /// <summary>The edges of the wide open lids for u from -1 (at the nose) to 1 (at the temple).</summary>
    float Slant(float u) => u * (0.0010f + m_face.Tilt * 0.0014f - m_old * 0.0008f);
    public float Top(float u) => (0.0122f - 0.0018f * m_old * (1 + 0.6f * u))
        * MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(u + 0.06f) / 1.06f, 2.3f)), 0.80f) + Slant(u);
    public float Bottom(float u) => -0.0094f * MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(u - 0.10f) / 1.10f, 2.2f)), 0.90f) + Slant(u);

    float Opening(Vector3 e)
    {
        float u = Math.Clamp(e.X / EyeHalf, -1.2f, 1.2f);
        return MathF.Max(MathF.Max(e.Y - Top(u), Bottom(u) - e.Y) * 0.8f, 0.003f - e.Z);
    }

    float Ear(Vector3 p)
    {
        float long_ = 1 + 0.10f * m_face.Ears + 0.14f * m_old - 0.04f * m_young;
        var q = p - new Vector3(0.0765f, 1.5210f, -0.014f);
        q = new Vector3(q.X * 0.88f + q.Z * 0.47f, q.Y * 0.97f - q.Z * 0.24f, q.Z * 0.88f - q.X * 0.47f + q.Y * 0.24f) / long_;
        float lobe = Ellipsoid(q, new(-0.002f, -0.0215f, 0.0055f), new(0.0050f, 0.0090f, 0.0075f));
        float d = Join(Ellipsoid(q, new(0, 0.004f, 0), new(0.0075f, 0.0270f, 0.0178f)), lobe, 0.010f);
        d = Cut(d, -Ellipsoid(q, new(0.0085f, 0.0050f, 0.0015f), new(0.0062f, 0.0205f, 0.0118f)), 0.0035f);
        float fold = new Vector2(new Vector2((q.Z + 0.001f) / 0.62f, (q.Y - 0.004f) / 1.25f).Length() - 0.0125f, q.X - 0.0020f)
            .Length() - 0.0022f;
        d = Join(d, MathF.Max(fold, q.Z - 0.004f), 0.0040f);
        return Join(d, Ellipsoid(q, new(0.0015f, -0.0040f, 0.0145f), new(0.0042f, 0.0068f, 0.0042f)), 0.005f) * long_;
    }

    /// <summary>
    /// Returns the distance to the hairline (from the nape over ear and temple to the forehead); negative where there is hair.
    /// </summary>
    public float Hairline(Vector3 p)
    {
        float back = 0.010f * m_old, peak = 1.6080f + 0.004f * MathF.Cos(MathF.Min(MathF.Abs(p.X) * 75, 3.14f)) * (1 - m_young) + back
            * 0.4f - 0.013f * m_young;
        ReadOnlySpan<Vector2> line =
        [
            new(-0.20f, 1.446f), new(-0.085f, 1.456f), new(-0.032f, 1.500f), new(-0.006f, 1.516f), new(0.016f, 1.524f),
            new(0.026f - back, 1.560f),
            new(0.044f - back, 1.590f), new(0.062f, peak), new(0.20f, peak + 0.014f),
        ];
        return MathF.Max(DistanceBelow(new(p.Z, p.Y), line), 0.006f - Ear(p));
    }
}
