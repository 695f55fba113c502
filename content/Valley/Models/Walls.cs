namespace Content.Valley;

/// <summary>Dry stone walls along X, with a row of upright stones on top.</summary>
static class Walls
{
    const float Half = 1.52f, Foot = -0.45f, High = 0.68f, Base = 0.38f, Top = 0.2f;

    static readonly Vector3 s_stone = new(204, 196, 176), s_lichen = new(164, 170, 120);

    /// <summary>Three metres of a low wall.</summary>
    public static Model Field(int detail) => Build(detail, 1);

    /// <summary>The higher wall around the valley.</summary>
    public static Model March(int detail) => Build(detail, 1.4f);

    /// <summary>The end of a wall: a pier with a large stone on top.</summary>
    public static Model Pier(int detail)
    {
        var model = new Model();
        model.Box(new(0, 0.22f, 0), new(0.74f, 1.44f, 0.74f), Skin.Masonry, s_stone);
        model.Slab(new(0, 0.94f, 0), new(0.86f, 0.14f, 0.86f), s_stone * 0.95f, worn: 0.06f);
        return model;
    }

    static Model Build(int detail, float size)
    {
        var model = new Model { Pose = Matrix4x4.CreateScale(size) };
        float high = detail == 0 ? High : High + 0.14f;
        for (int side = 0; side < 2; side++)
        {
            using var _ = model.At(0, 0, 0, side * 180);
            model.Stained(new(-Half, Foot, Base), new(Half, Foot, Base), new(Half, high, Top),
                new(-Half, high, Top), Skin.Masonry, s_stone, s_lichen,
                detail == 0 ? 0.55f : 4, 0.08f);
            model.Quad(new(Half, Foot, Base), new(Half, Foot, -Base), new(Half, high, -Top), new(Half, high, Top), Skin.Masonry, s_stone);
        }
        model.Quad(new(-Half, high, Top), new(Half, high, Top), new(Half, high, -Top), new(-Half, high, -Top), Skin.Masonry,
            s_stone * (detail == 0 ? 0.6f : 1));
        for (int i = 0; i < (detail == 0 ? 18 : 0); i++) Cope(model, (i - 8.5f) / 6, i);
        return model;
    }

    static void Cope(Model model, float x, int number)
    {
        float Any(int salt) => LandNoise.Hash(number, salt, 52);
        using var _ = model.At(Matrix4x4.CreateFromYawPitchRoll(Any(1) * 0.2f - 0.1f, 0, 0.1f + Any(2) * 0.14f)
            * Matrix4x4.CreateTranslation(x, High - 0.02f, 0));
        var tint = Vector3.Lerp(s_stone * 0.9f, s_lichen * 0.9f, Any(3) * Any(3)) * (0.86f + 0.16f * Any(4));
        float high = 0.15f + 0.1f * Any(5);
        Vector3 a = new(0, 0, Top + 0.04f), b = -a, c = new(0, high, -0.07f - 0.1f * Any(6)),
            d = new(0, high * (0.8f + 0.3f * Any(7)), 0.08f + 0.1f * Any(8));
        var thick = new Vector3(0.066f + 0.012f * Any(9), 0, 0);
        model.Quad(a + thick, b + thick, c + thick, d + thick, Skin.Stone, tint, skyLow: 0.4f);
        model.Quad(b - thick, a - thick, d - thick, c - thick, Skin.Stone, tint, skyLow: 0.4f);
        foreach (var (from, to) in (ReadOnlySpan<(Vector3, Vector3)>)[(a, d), (d, c), (c, b)])
            model.Quad(from - thick, from + thick, to + thick, to - thick, Skin.Stone, tint);
    }
}
