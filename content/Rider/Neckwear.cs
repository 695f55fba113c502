using static Content.Sdf;

namespace Content;

/// <summary>Scarves and neckerchiefs, with enough space for a coat below them.</summary>
sealed class Neckwear(RiderBody body, RiderHead head) : AWardrobe(body, head)
{
    const int Layer = 10;
    const float Coat = 0.020f;
    static readonly Space s_round = new(new(-0.18f, 1.12f, -0.18f), new(0.18f, 1.50f, 0.19f), 0.0042f);

    /// <summary>Wound around the neck twice, with one end hanging over the coat.</summary>
    public Garment Scarf()
    {
        static float Wool(Vector3 p)
        {
            float d = Box(p, new(0.030f, 1.265f, 0.078f + Coat), new(0.030f, 0.100f, 0.014f), 0.010f) + 0.0022f * MathF.Sin(p.X * 260);
            for (int i = 0; i < 2; i++)
            {
                var q = p - new Vector3(0, 1.392f + i * 0.022f - p.Z * 0.28f, -0.012f);
                float around = new Vector2(q.X / 1.02f, q.Z * 0.96f).Length() - 0.068f + i * 0.006f;
                d = Join(d, new Vector2(around * 0.9f, q.Y)
                    .Length() - 0.0185f + 0.0020f * MathF.Sin(MathF.Atan2(q.X, q.Z) * 9 + i * 2), 0.010f);
            }
            return d;
        }
        return Round(900, Wool, (Fabric.Trim, p => MathF.Max(p.Y - 1.195f, 0.04f - p.Z)));
    }

    /// <summary>A triangle of silk over the chest, tied behind. There it is rolled, so that collars and coats cover it.</summary>
    public Garment Bandana()
    {
        float Silk(Vector3 p)
        {
            float aside = MathF.Abs(p.X);
            float edge = MathF.Max(MathF.Max(1.285f + aside * 0.85f - p.Y, p.Y - 1.425f + p.Z * 0.25f),
                MathF.Max(aside - 0.070f - MathF.Max(p.Z, 0), -0.005f - p.Z));
            // In the middle it lies over the fold of a hood, at the sides below lapels.
            float away = 0.021f - 0.1f * MathF.Max(aside - 0.05f, 0) - 0.0016f * MathF.Sin(p.X * 70 + p.Y * 90);
            float cloth = Sheet(Body.Trunk(p with { X = aside }) - away, 0.005f, edge);
            return Join(Join(cloth, Roll(p), 0.008f), Ellipsoid(p, new(0, 1.420f, -0.078f), new(0.016f, 0.012f, 0.010f)), 0.006f);
        }
        return Round(800, Silk, (Fabric.Trim, p => MathF.Max(p.Y - 1.300f - MathF.Abs(p.X) * 0.85f, -p.Z)));
    }

    /// <summary>Silk that is rolled around the neck.</summary>
    static float Roll(Vector3 p)
    {
        var q = p - new Vector3(0, 1.402f - p.Z * 0.30f, -0.014f);
        return new Vector2(new Vector2(q.X, q.Z * 0.96f).Length() - 0.0600f, q.Y * 0.55f).Length() - 0.0060f;
    }

    /// <summary>A narrow silk scarf with a knot at the side.</summary>
    public Garment Twilly()
    {
        static float Silk(Vector3 p)
        {
            float ends = MathF.Min(
                RoundCone(p, new(0.036f, 1.385f, 0.046f), new(0.052f, 1.325f, 0.070f), 0.006f, 0.013f),
                RoundCone(p, new(0.030f, 1.385f, 0.050f), new(0.020f, 1.330f, 0.078f), 0.006f, 0.012f));
            return Join(Join(Roll(p), Ellipsoid(p, new(0.033f, 1.388f, 0.046f), new(0.014f, 0.011f, 0.011f)), 0.006f), ends, 0.005f);
        }
        return Round(700, Silk, (Fabric.Trim, p => MathF.Max(p.Y - 1.345f, 0.04f - p.Z)));
    }

    public Garment LowWrap() => Wrap(0);
    public Garment MiddleWrap() => Wrap(1);
    public Garment HighWrap() => Wrap(2);

    /// <summary>One of several scarves around the neck; the higher ones are narrower.</summary>
    static Garment Wrap(int turn)
    {
        float Ring(Vector3 p)
        {
            var q = p - new Vector3(0.004f * (turn % 2 * 2 - 1), 1.355f + turn * 0.024f - p.Z * (0.30f + 0.05f * turn), -0.012f);
            float around = new Vector2(q.X, q.Z * 0.95f).Length() - 0.108f + turn * 0.015f;
            return new Vector2(around * 0.85f, q.Y)
                .Length() - 0.0200f + 0.0022f * MathF.Sin(MathF.Atan2(q.X, q.Z) * (11 + turn) + turn * 2 + q.Y * 160);
        }
        return Round(600, Ring) with { Layer = Layer + turn };
    }

    static Garment Round(int triangles, Func<Vector3, float> field, params (Fabric, Func<Vector3, float>)[] trims) =>
        new(Layer, BodyArea.None,
            new Piece(Fabric.Cloth, triangles, s_round, field) { Uneven = true, Trims = trims, Weights = Sleeveless });
}
