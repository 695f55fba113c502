using Game;
using static Content.Sdf;

namespace Content;

using RiderMotion;

/// <summary>Skin, eyes and teeth of one head.</summary>
sealed class RiderFace(RiderBody body, RiderHead head)
{
    public FaceMoves Moves { get; } = new(head);

    public Piece[] Pieces => [Skin, Eyes, Teeth];

    Piece Skin => new(new(Finish.Skin), 2500, new(new(0, 1.400f, -0.125f), new(0.105f, 1.675f, 0.115f), 0.0017f), p => Join(body.Trunk(p), head.Field(p), 0.020f))
    {
        Care = Care, Grain = p => new(p, Scalp(p)), Rest = Moves.Rest,
    };

    Piece Eyes => new(new(Finish.Eye), 240, new(head.Eye - new Vector3(0.026f), head.Eye + new Vector3(0.026f), 0.0026f),
        p => MathF.Max((p - head.Eye).Length() - head.Ball, head.Eye.Z - 0.002f - p.Z))
    {
        Weights = RiderFlesh.Stiff(Bone.Head), Grain = p => new((p - head.Eye) / head.Ball, 0), Uneven = true,
    };

    Piece Teeth => new(new(Finish.Leather), 60, new(new(0, head.MouthY - 0.012f, 0.045f), new(0.026f, head.MouthY + 0.012f, 0.085f), 0.002f),
        p => MathF.Max(new Vector2(p.X, p.Z - 0.0525f).Length() - 0.0208f, MathF.Abs(p.Y - head.Line(p.X) - 0.0022f) - 0.0036f)) { Weights = RiderFlesh.Stiff(Bone.Head) };

    float Care(Vector3 p)
    {
        if (p.Y < 1.43f) return 1;
        if (p.Z < 0.03f) return 2;
        return Vector3.Distance(p, head.Eye) < 0.034f || MathF.Abs(p.Y - head.MouthY) < 0.014f && p.X < 0.03f ? 50 : 12;
    }

    /// <summary>Below 0 where hair grows; the space behind the lips has large values.</summary>
    float Scalp(Vector3 p)
    {
        bool lips = p.Z > 0.04f && MathF.Abs(p.Y - head.MouthY) < 0.02f && p.X < 0.036f;
        return lips ? 0.02f + MathF.Max(0, -100 * head.Shut(p)) : head.Hairline(p);
    }
}
