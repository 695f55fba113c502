namespace Content.Valley;

/// <summary>
/// Builds a tree: branches as tubes, and a crown of ellipsoids that are covered with pictures of leaves. The crown is lit like a solid
/// body, which gives it smooth shading.
/// </summary>
sealed partial class TreeGrower
{
    readonly record struct Puff(Vector3 Centre, Vector3 Radius);

    static readonly Vector3 s_white = new(236, 230, 218), s_brown = new(112, 92, 74), s_grey = new(120, 110, 98), s_red = new(158, 106, 74),
        s_ashen = new(150, 144, 130);

    readonly Model m_model;
    readonly List<Puff> m_crown = [];
    readonly Random m_random;
    readonly int m_variant;
    readonly bool m_near;

    TreeGrower(Tree kind, int variant, int detail)
    {
        (m_variant, m_near, m_model) = (variant, detail == 0, new() { IsLowTree = kind == Tree.Apple });
        m_random = new((int)kind * 17 + variant * 5 + 3);
    }

    /// <summary>Returns a tree. Detail 0 is for near trees, 1 for medium distances.</summary>
    public static Model Grow(Tree kind, int variant, int detail)
    {
        var grower = new TreeGrower(kind, variant, detail);
        switch (kind)
        {
            case Tree.Birch: grower.Birch(); break;
            case Tree.Oak: grower.Oak(); break;
            case Tree.Pine: grower.Pine(); break;
            case Tree.Spruce: grower.Spruce(); break;
            case Tree.Willow: grower.Willow(); break;
            case Tree.Apple: grower.Apple(); break;
            case Tree.Ash: grower.Ash(); break;
            case Tree.HollowOak: grower.HollowOak(); break;
        }
        return grower.m_model;
    }

    float Any(float from, float to) => from + (to - from) * m_random.NextSingle();

    static Vector3 Around(float turn, float away, float up) => new(MathF.Cos(turn) * away, up, MathF.Sin(turn) * away);

    void Trunk(Skin skin, Vector3 tint, int sides, params ReadOnlySpan<Vector4> path) => Trunk(skin, tint, tint, sides, path);

    void Trunk(Skin skin, Vector3 tint, Vector3 upper, int sides, params ReadOnlySpan<Vector4> path)
    {
        if (m_near) m_model.Stem(path, sides, skin, tint, upper);
        else m_model.Tube(path, Math.Max(sides / 2, 3), skin, tint, upper: upper);
    }

    void Branch(Vector3 from, Vector3 to, float radius, float sag, Skin skin, Vector3 tint)
    {
        var middle = (from + to) / 2 + Vector3.UnitY * sag;
        if (m_near) m_model.Bough([new(from, radius), new(middle, radius * 0.7f), new(to, radius * 0.3f)], 4, skin, tint);
        else if (radius > 0.07f) m_model.Tube([new(from, radius), new(to, radius * 0.4f)], 3, skin, tint, 0.8f);
    }

    /// <summary>Distributes pictures of leaves over the crown. Inner and lower leaves get less ambient light.</summary>
    void Leaf(Skin skin, Vector3 tint, float size, float density)
    {
        float low = m_crown.Min(p => p.Centre.Y - p.Radius.Y), high = m_crown.Max(p => p.Centre.Y + p.Radius.Y);
        var heart = m_crown.Aggregate(Vector3.Zero, (sum, p) => sum + p.Centre) / m_crown.Count;
        heart.Y = float.Lerp(low, high, 0.35f);
        size *= m_near ? 1 : 1.75f;
        foreach (var puff in m_crown)
        {
            float area = puff.Radius.X * (puff.Radius.Y + puff.Radius.Z) * 0.5f;
            int cards = Math.Max(m_near ? 5 : 2, (int)(area * density * (m_near ? 3.2f : 1)));
            for (int i = 0; i < cards; i++)
            {
                var dir = Model.OnBall(1 - 2 * (i + 0.5f) / cards, i * 2.4f + Any(0, 1));
                var place = puff.Centre + dir * puff.Radius * Any(0.6f, 0.85f);
                float up = (place.Y - low) / (high - low);
                var normal = Vector3.Normalize(Vector3.Normalize(place - heart) + dir * 0.8f + Vector3.UnitY * 0.25f);
                float sky = 0.42f + 0.33f * up + 0.25f * (dir.Y * 0.5f + 0.5f);
                m_model.Card(place, size * Any(0.85f, 1.15f), Any(0, 6.3f), normal, skin, tint * Any(0.9f, 1.1f), sky, 0.35f + 0.3f * up);
            }
        }
    }
}
