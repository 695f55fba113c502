using static Content.Sdf;

namespace Content;

using RiderMotion;

/// <summary>Builds skin, eyes and teeth of a head.</summary>
sealed class RiderFace(RiderBody body, RiderHead head, float beard)
{
    public FaceMoves Moves { get; } = new(head);

    public Piece[] Pieces => beard > 0 ? [Skin, Teeth, Beard, Eyes] : [Skin, Teeth, Eyes];

    Piece Skin => new(new(Finish.Skin), 2500, new(new(0, 1.400f, -0.125f), new(0.105f, 1.675f, 0.115f), 0.0020f), p =>
        Join(body.Trunk(p), head.Field(p), 0.020f))
    {
        Finest = 12000, Care = Care, Grain = p => new(p, Scalp(p)), Rest = Moves.Rest,
    };

    Piece Eyes => new(new(Finish.Eye), 240, new(head.Eye - new Vector3(0.026f), head.Eye + new Vector3(0.026f), 0.0026f),
        p => MathF.Max((p - head.Eye).Length() - head.Ball, head.Eye.Z - 0.002f - p.Z))
    {
        Weights = RiderFlesh.Stiff(Bone.Head), Grain = p => new((p - head.Eye) / head.Ball, 0),
    };

    Piece Teeth => new(new(Finish.Leather), 60, new(new(0, head.MouthY - 0.012f, 0.045f), new(0.026f, head.MouthY + 0.012f, 0.085f),
        0.002f),
        p => MathF.Max(new Vector2(p.X, p.Z - 0.0525f)
            .Length() - 0.0208f, MathF.Abs(p.Y - head.Line(p.X) - 0.0022f) - 0.0036f)) { Weights = RiderFlesh.Stiff(Bone.Head) };

    /// <summary>Height of the beard's upper edge above the mouth, for every 12 mm from the middle of the lip to the sideburn.</summary>
    static readonly float[] s_beardLine = [0.0190f, 0.0190f, 0.0130f, 0.0080f, 0.0190f, 0.0460f, 0.0740f];

    /// <summary>A full beard, trimmed around the lips, which moves when the person talks.</summary>
    Piece Beard => new(new(Finish.Hair, 0, 0.85f), 800, new(new(0, 1.40f, -0.03f), new(0.09f, 1.56f, 0.12f), 0.0028f), p =>
        head.Field(p) - Bristles(p) * (1 + 0.08f * MathF.Sin(BeardStrand(p) * 3.1f)) + 0.0010f)
    {
        Finest = 2600, Hidden = p => head.Field(p) + 0.0004f, Weights = RiderFlesh.Stiff(Bone.Head), Rest = Moves.Rest,
        Along = p => Vector3.Normalize(new(p.X * 5, -1, 0.2f)), Grain = p => new(p, BeardStrand(p) * 0.6f),
    };

    static float BeardStrand(Vector3 p) => MathF.Atan2(p.X, p.Z + 0.01f) * 8.5f;

    /// <summary>Returns the thickness of the beard at a position.</summary>
    float Bristles(Vector3 p)
    {
        float x = MathF.Abs(p.X), side = p.Y - head.MouthY, at = Math.Clamp(x / 0.012f, 0, s_beardLine.Length - 1.001f);
        float grown = Ramp(-0.002f, 0.018f, float.Lerp(s_beardLine[(int)at], s_beardLine[(int)at + 1], at - (int)at) - side);
        float lips = Ramp(0.90f, 1.9f, new Vector2(x / 0.0262f, (side + 0.0010f) / (side > 0 ? 0.0047f : 0.0095f)).Length());
        float neck = Ramp(1.420f, 1.446f, p.Y + p.Z * 0.14f), thin = float.Lerp(1, 0.30f, Ramp(0.030f, 0.060f, x));
        return beard * thin * grown * neck * lips * Ramp(-0.012f, 0.016f, p.Z);
    }

    float Care(Vector3 p)
    {
        if (p.Y < 1.43f) return 1;
        if (p.Z < 0.03f) return 2;
        return Vector3.Distance(p, head.Eye) < 0.034f || MathF.Abs(p.Y - head.MouthY) < 0.014f && p.X < 0.03f ? 50 : 12;
    }

    /// <summary>Returns the distance to the hairline; negative where hair grows. The space behind the lips has large values.</summary>
    float Scalp(Vector3 p)
    {
        bool lips = p.Z > 0.04f && MathF.Abs(p.Y - head.MouthY) < 0.02f && p.X < 0.036f;
        return lips ? 0.02f + MathF.Max(0, -100 * head.Shut(p)) : head.Hairline(p);
    }
}
