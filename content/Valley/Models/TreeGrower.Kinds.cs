namespace Content.Valley;

/// <summary>Defines the shapes of the trees in two sizes.</summary>
sealed partial class TreeGrower
{
    void Birch()
    {
        float tall = m_variant == 0 ? 13.5f : 10.5f, lean = m_variant == 0 ? 0.5f : -0.9f;
        Vector3 Stem(float t) => new(lean * t * t, tall * t, MathF.Sin(t * 5 + m_variant) * 0.18f);
        Trunk(Skin.BirchBark, s_white, 8,
            [new(0, -0.3f, 0, 0.25f), new(Stem(0.025f), 0.175f), new(Stem(0.08f), 0.155f), new(Stem(0.35f), 0.12f),
            new(Stem(0.65f), 0.075f), new(Stem(0.95f), 0.02f)]);
        for (int i = 0; i < 15; i++)
        {
            float t = 0.33f + 0.62f * i / 14, wide = 1.75f * MathF.Sin(MathF.PI * MathF.Pow((t - 0.22f) / 0.8f, 0.8f)) * Any(0.75f, 1.15f);
            var end = Stem(t) + Around(i * 2.4f, wide, tall * 0.045f);
            Branch(Stem(t - 0.06f), end, 0.035f, 0.25f, Skin.BirchBark, s_white * 0.8f);
            m_crown.Add(new(end + new Vector3(0, -0.1f, 0), new(Any(0.75f, 1.05f), Any(0.85f, 1.15f), Any(0.75f, 1.05f))));
        }
        m_crown.Add(new(Stem(0.97f), new(0.55f, 0.9f, 0.55f)));
        Leaf(Skin.Birch, new(142, 168, 86), 1.15f, 4.2f);
    }

    void Oak()
    {
        float tall = m_variant == 0 ? 10.5f : 8.5f, spread = m_variant == 0 ? 4.6f : 3.7f;
        Trunk(Skin.Bark, s_grey, 9, [new(0, -0.4f, 0, 0.78f), new(0.02f, 0.5f, 0, 0.5f), new(0.1f, 1.7f, 0.05f, 0.42f),
            new(0.05f, 3f, 0.1f, 0.4f), new(0.2f, tall * 0.6f, 0, 0.16f)]);
        for (int i = 0; i < 17; i++)
        {
            bool low = i < 9;
            float turn = i * (low ? MathF.Tau / 9 : 2.4f) + Any(-0.2f, 0.2f), away = low ? spread * Any(0.72f, 1)
                : spread * Any(0.15f, 0.62f);
            var end = Around(turn, away, low ? tall * Any(0.42f, 0.55f) : tall * Any(0.68f, 0.86f));
            if (i % 2 == 0) Branch(new(0.1f, tall * 0.27f, 0.05f), end - Vector3.UnitY * 0.4f, 0.17f, 0.35f, Skin.Bark, s_grey);
            m_crown.Add(new(end, new Vector3(Any(1.45f, 1.9f), Any(1.1f, 1.45f), Any(1.45f, 1.9f)) * (tall / 10)));
        }
        Leaf(Skin.Oak, new(102, 130, 68), 1.55f, 2.3f);
    }

    /// <summary>Ash trees, which are higher than oaks and less dense.</summary>
    void Ash()
    {
        float tall = m_variant == 0 ? 14.5f : 11.5f, spread = m_variant == 0 ? 3.6f : 3f;
        Trunk(Skin.Bark, s_ashen, 8, [new(0, -0.4f, 0, 0.55f), new(0.02f, 0.6f, 0, 0.36f), new(0.08f, 2.6f, 0.05f, 0.3f),
            new(-0.05f, 5f, 0.1f, 0.26f), new(0.1f, tall * 0.72f, 0, 0.1f)]);
        for (int i = 0; i < 18; i++)
        {
            float t = i / 17f, away = spread * MathF.Sin(MathF.PI * (0.22f + 0.72f * t)) * Any(0.75f, 1.05f);
            var end = Around(i * 2.4f, away, tall * (0.4f + 0.54f * t));
            if (i % 2 == 0) Branch(new(0, tall * (0.24f + 0.4f * t), 0), end - Vector3.UnitY * 0.3f, 0.12f, 0.2f, Skin.Bark, s_ashen);
            m_crown.Add(new(end, new(Any(1.1f, 1.5f), Any(0.9f, 1.25f), Any(1.1f, 1.5f))));
        }
        Leaf(Skin.Birch, new(142, 168, 84), 1.3f, 2.9f);
    }

    void Pine()
    {
        // The second variant is small and bent by the wind.
        float tall = m_variant == 0 ? 15.5f : 6.2f, bend = m_variant == 0 ? 0.35f : 1.7f, broad = m_variant == 0 ? 2.9f : 2.3f;
        Vector3 Stem(float t) => new(MathF.Sin(t * 3) * bend, tall * t, MathF.Sin(t * 4) * bend * 0.55f);
        Trunk(Skin.Bark, s_brown, s_red, 7, [new(0, -0.3f, 0, 0.36f), new(Stem(0.05f), 0.27f), new(Stem(0.17f), 0.25f),
            new(Stem(0.29f), 0.23f), new(Stem(0.41f), 0.208f), new(Stem(0.55f), 0.18f), new(Stem(0.75f), 0.12f), new(Stem(0.95f), 0.05f)]);
        for (int i = 0; i < 14; i++)
        {
            float t = 0.5f + 0.47f * i / 13, wide = (i == 13 ? 0 : 1) * float.Lerp(broad, 1, (t - 0.5f) / 0.47f) * Any(0.6f, 1.1f);
            var end = Stem(t) + Around(i * 2.4f, wide, 0.5f);
            Branch(Stem(t - 0.03f), end, 0.065f, 0.15f, Skin.Bark, s_red);
            m_crown.Add(new(end, new(Any(1.1f, 1.5f), Any(0.5f, 0.7f), Any(1.1f, 1.5f))));
        }
        for (int i = 0; i < 5; i++) Branch(Stem(0.22f + i * 0.05f), Stem(0.22f + i * 0.05f)
            + Around(i * 2.1f, Any(0.4f, 0.9f), Any(-0.1f, 0.2f)), 0.03f, 0, Skin.Bark, s_brown);
        Leaf(Skin.Pine, new(88, 118, 80), 1.35f, 4);
    }

    void Spruce()
    {
        float tall = m_variant == 0 ? 12 : 5.5f, broad = m_variant == 0 ? 2.5f : 1.6f;
        Trunk(Skin.Bark, s_brown, 6, [new(0, -0.3f, 0, tall * 0.022f), new(0, tall * 0.5f, 0, tall * 0.011f),
            new(0, tall * 0.97f, 0, 0.02f)]);
        int floors = m_near ? (m_variant == 0 ? 17 : 11) : 8;
        for (int i = 0; i < floors; i++)
        {
            float t = (i + 0.3f) / floors, wide = broad * MathF.Pow(1 - t, 0.8f) + 0.3f;
            int arms = t < 0.7f ? 7 : 5;
            for (int arm = 0; arm < arms; arm++)
            {
                float turn = MathF.Tau * (arm + i * 0.38f) / arms + Any(-0.2f, 0.2f), reach = wide * Any(0.75f, 1.1f);
                float y = 0.05f * tall + t * (tall * 0.92f) + Any(-0.2f, 0.2f);
                Vector3 foot = Around(turn, 0.05f, y + 0.3f), tip = Around(turn, reach, y - reach * Any(0.22f, 0.42f));
                var side = Around(turn + MathF.PI / 2, wide * (m_near ? 0.34f : 0.5f) + 0.1f, 0);
                m_model.Sheet(foot, (foot + tip) / 2 + Vector3.UnitY * 0.12f * reach, tip, side,
                    Vector3.Normalize(Around(turn, 0.75f, 0.7f)), Skin.Spruce,
                    new Vector3(86, 118, 86) * Any(0.82f, 1.12f), 0.55f + 0.45f * t, 0.25f, bent: m_near);
            }
        }
    }

    void Willow()
    {
        float tall = m_variant == 0 ? 8.5f : 6.8f, lean = m_variant == 0 ? 0.7f : -0.5f, spread = tall * 0.48f;
        Trunk(Skin.Bark, s_grey, 8, [new(0, -0.4f, 0, 0.62f), new(lean * 0.2f, 0.7f, 0, 0.42f), new(lean * 0.6f, 2.1f, 0, 0.38f),
            new(lean, tall * 0.55f, 0, 0.2f), new(lean, tall * 0.88f, 0, 0.06f)]);
        var top = new Vector3(lean, 0, 0);
        for (int i = 0; i < 14; i++)
        {
            var end = top + Around(i * 2.4f, spread * MathF.Sqrt(i / 14f) * 0.85f, tall * (0.93f - 0.2f * i / 14));
            if (i % 2 == 1) Branch(new(lean * 0.8f, tall * 0.3f, 0), end, 0.1f, 0.5f, Skin.Bark, s_grey);
            m_crown.Add(new(end, new(1.15f, 0.75f, 1.15f)));
        }
        Leaf(Skin.Birch, new(132, 156, 98), 1.15f, 2.6f);
        // Hanging branches along the crown that end at different heights.
        int curtains = m_near ? 72 : 26;
        for (int i = 0; i < curtains; i++)
        {
            float turn = i * 2.4f, layer = i % 4 / 3f, away = spread * (0.55f + 0.45f * layer) * Any(0.9f, 1.1f);
            float high = tall * (0.9f - 0.17f * layer) * Any(0.95f, 1.03f),
                low = tall * (i % 3 == 0 ? Any(0.34f, 0.5f) : Any(0.13f, 0.32f));
            Vector3 hook = top + Around(turn, away * 0.45f, high), bulge = top + Around(turn, away * 0.95f, (high * 1.35f + low) / 2.35f),
                end = top + Around(turn, away * 1.06f, low);
            var side = Around(turn + MathF.PI / 2 + Any(-0.5f, 0.5f), m_near ? Any(0.45f, 0.7f) : 1.05f, 0);
            m_model.Sheet(end, bulge, hook, side, Around(turn, 0.8f, 0.6f), Skin.Willow, new Vector3(136, 158, 102) * Any(0.86f, 1.1f), 0.5f
                + 0.45f * layer, 0.4f);
        }
    }

    void Apple()
    {
        float tall = m_variant == 0 ? 4.6f : 3.9f;
        Trunk(Skin.Bark, s_grey, 7, [new(0, -0.2f, 0, 0.24f), new(0.06f, 0.5f, 0, 0.16f), new(-0.05f, 1.3f, 0.06f, 0.14f),
            new(0.1f, tall * 0.6f, 0, 0.06f)]);
        for (int i = 0; i < 9; i++)
        {
            float away = i < 6 ? Any(1.05f, 1.4f) : Any(0.2f, 0.5f);
            var end = Around(i * (i < 6 ? MathF.Tau / 6 : 2.1f), away, i < 6 ? tall * Any(0.52f, 0.64f) : tall * 0.82f);
            Branch(new(0, 1.25f, 0), end, 0.075f, 0.15f, Skin.Bark, s_grey);
            m_crown.Add(new(end, new(0.85f, 0.7f, 0.85f)));
        }
        Leaf(Skin.Apple, new(116, 146, 76), 0.95f, 5);
        for (int i = 0; i < (m_near ? 26 : 9); i++)
        {
            var puff = m_crown[i % m_crown.Count];
            var fruit = puff.Centre + Vector3.Normalize(new(Any(-1, 1), Any(-0.9f, 0.3f), Any(-1, 1))) * puff.Radius * 1.12f;
            // Small and greenish, so that ripe apples stand out from them.
            m_model.Fruit(fruit, m_near ? 0.065f : 0.1f, m_near ? 3 : 2,
                m_variant == 0 ? new(172, 158, 74) : new(196, 176, 84), new(206, 186, 96));
        }
    }
}
