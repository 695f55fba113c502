namespace Content.Valley;

/// <summary>The stables of the ranch: three stalls and the tack room below a common roof, with the doors facing the morning sun.</summary>
static class Stable
{
    public const float Half = Bay * 2, Deep = 2.1f;
    const float Bay = 3.4f, Plinth = 0.85f, Wall = 3.25f, Ridge = 4.75f, DoorWide = 1.3f, DoorHigh = 2.4f, HalfDoor = 1.3f, DoorAt = -0.55f;

    static readonly Vector2 s_eaves = new(Deep + 0.95f, 2.78f), s_ridge = new(0, Ridge + 0.14f);
    static readonly Vector3 s_limed = new(246, 236, 214), s_beams = Paint.Oak * 0.95f, s_tiles = new(104, 108, 118);

    public static Model Build(int detail)
    {
        var model = new Model();
        for (int side = 0; side < 2; side++)
        {
            using (model.At(0, 0, 0, side * 180)) model.Roof(s_eaves, s_ridge, Half + 0.55f, s_tiles, s_beams, detail);
            using (model.At(side == 0 ? Half : -Half, 0, 0, side == 0 ? 90 : -90)) Gable(model, detail);
        }
        using (model.At(0, 0, -Deep, 180)) Walling(model, -Half, Half, _ => Wall, Math.Max(detail, 1));
        model.Tube([new(-Half - 0.58f, s_ridge.Y, 0, 0.1f), new(Half + 0.58f, s_ridge.Y, 0, 0.1f)], 5, Skin.Stone, s_tiles * 0.85f);
        using (model.At(-3.4f, Ridge, 0)) Cupola(model, detail);
        if (detail == 0) model.Rafters(s_eaves, new(Deep, 3.43f), Half + 0.5f, s_beams);
        using var front = model.At(0, 0, Deep);
        for (int bay = 0; bay < 3; bay++)
            using (model.At((bay - 0.5f) * Bay, 0, 0)) LooseBox(model, bay == 1 ? new(176, 62, 56) : new(62, 92, 140), detail);
        using (model.At(-1.5f * Bay, 0, 0)) TackRoom(model, detail);
        for (int post = 0; post <= 4; post++) Post(model, (post - 2) * Bay, detail);
        Apron(model, detail);
        Roses(model, detail);
        Morning(model, detail);
        return model;
    }

    /// <summary>Adds a wall with stones at the bottom and light boards above.</summary>
    static void Walling(Model model, float from, float to, Func<float, float> top, int detail)
    {
        model.Box(new((from + to) / 2, Plinth / 2 - 0.2f, -0.08f), new(to - from, Plinth + 0.4f, 0.26f), Skin.Masonry, Paint.Sandstone);
        model.Boards(from, to, Plinth, top, 0, s_limed, detail == 0 ? 0.21f : 0.52f);
        if (detail == 0) model.Batten(new(from, Plinth + 0.03f, 0.02f), new(to, Plinth + 0.03f, 0.02f), 0.08f, 0.1f, s_beams);
    }

    static void Gable(Model model, int detail)
    {
        Walling(model, -Deep, Deep, x => Ridge - MathF.Abs(x) / Deep * (Ridge - Wall - 0.15f), detail);
        model.Window(0, 1.95f, 0.95f, 0.75f, Paint.Sage, detail);
        model.Batten(new(-Deep, Wall - 0.1f, 0.02f), new(Deep, Wall - 0.1f, 0.02f), 0.16f, 0.08f, s_beams);
        if (detail == 0) model.Horseshoe(new(0, 3.8f, 0.02f), 0.4f, Paint.Iron);
    }

    static void Post(Model model, float x, int detail)
    {
        model.Box(new(x, Wall / 2, 0.02f), new(0.17f, Wall, 0.17f), Skin.Timber, s_beams);
        if (detail == 0) model.Beam(new(x, 2.3f, 0.08f), new(x, 2.8f, 0.7f), 0.045f, Skin.Timber, s_beams);
    }

    /// <summary>Adds a stall. The nameplate on its door is empty, as the game writes the name of the player's horse on it.</summary>
    static void LooseBox(Model model, Vector3 halter, int detail)
    {
        float left = DoorAt - DoorWide / 2, right = DoorAt + DoorWide / 2;
        Walling(model, -Bay / 2, left, _ => Wall + 0.1f, detail);
        Walling(model, right, Bay / 2, _ => Wall + 0.1f, detail);
        model.Boards(left, right, DoorHigh, _ => Wall + 0.1f, 0, s_limed * 0.9f);
        if (detail == 0) Inside(model);
        else model.Plate(new(DoorAt, DoorHigh / 2, 0), DoorWide, DoorHigh, Skin.Plain, Paint.Dark * 0.6f);
        using (model.At(DoorAt, 0, 0)) model.Frame(DoorWide, 0, DoorHigh, 0.11f, s_beams);
        using (model.At(right, 0, 0.06f)) model.Leaf(-DoorWide, 0.08f, HalfDoor, Paint.Sage, Paint.Sage * 1.16f, detail);
        // The upper half of the door is open and fixed to the wall.
        using (model.At(right + 0.04f, 0, 0.13f, -3))
            model.Leaf(DoorWide, HalfDoor + 0.03f, DoorHigh, Paint.Sage, Paint.Sage * 1.16f, detail);
        if (detail > 0) return;
        model.Box(new(DoorAt, HalfDoor + 0.01f, 0.07f), new(DoorWide, 0.035f, 0.1f), Skin.Glossy, new(150, 152, 150));
        model.Box(new(left + 0.08f, HalfDoor - 0.2f, 0.12f), new(0.26f, 0.03f, 0.03f), Skin.Plain, Paint.Iron * 0.7f);
        model.Box(new(DoorAt, 1.06f, 0.11f), new(0.6f, 0.16f, 0.03f), Skin.Timber, Paint.Cream);
        Halter(model, left - 0.3f, halter);
    }

    /// <summary>Adds the inside of a stall with straw and hay.</summary>
    static void Inside(Model model)
    {
        const float x = Bay / 2 - 0.05f, back = -Deep * 2 + 0.3f, top = Wall + 0.05f;
        var boards = Paint.Oak * 0.62f;
        model.Quad(new(-x, 0, back), new(x, 0, back), new(x, top, back), new(-x, top, back), Skin.Planks, boards, 0.7f);
        model.Quad(new(-x, 0, -0.02f), new(-x, 0, back), new(-x, top, back), new(-x, top, -0.02f), Skin.Planks, boards, 0.7f);
        model.Quad(new(x, 0, back), new(x, 0, -0.02f), new(x, top, -0.02f), new(x, top, back), Skin.Planks, boards, 0.7f);
        model.Quad(new(-x, top, back), new(x, top, back), new(x, top, 0), new(-x, top, 0), Skin.Planks, boards * 0.6f);
        model.Quad(new(-x, 0.15f, 0), new(x, 0.15f, 0), new(x, 0.15f, back), new(-x, 0.15f, back), Skin.Straw, Paint.Straw * 0.8f);
        using var _ = model.At(-x, 1.35f, -1.7f, 90);
        model.Quad(new(-0.7f, 0, 0.1f), new(0.7f, 0, 0.1f), new(0.7f, 0.75f, 0.42f), new(-0.7f, 0.75f, 0.42f),
            Skin.Straw, Paint.Straw * 1.15f);
        model.Quad(new(-0.7f, 0, 0), new(-0.7f, 0, 0.1f), new(-0.7f, 0.75f, 0.42f), new(-0.7f, 0.75f, 0), Skin.Straw, Paint.Straw * 1.15f);
        for (int bar = -4; bar <= 4; bar++) model.Stroke(new(bar * 0.175f, 0, 0.12f), new(bar * 0.175f, 0.66f, 0.41f), 0.04f, Paint.Dark);
    }

    static void Halter(Model model, float x, Vector3 tint)
    {
        model.Box(new(x, 1.85f, 0.04f), new(0.035f, 0.035f, 0.09f), Skin.Plain, Paint.Iron);
        using var _ = model.At(x, 1.86f, 0.05f);
        foreach (int side in (int[])[-1, 1])
        {
            model.Stroke(default, new(side * 0.08f, -0.22f, 0), 0.024f, tint);
            model.Stroke(new(side * 0.08f, -0.22f, 0), new(side * 0.07f, -0.46f, 0), 0.024f, tint);
            model.Stroke(new(side * 0.08f, -0.22f, 0), new(0, -0.33f, 0), 0.02f, tint);
            model.Stroke(new(side * 0.07f, -0.46f, 0), new(0, -0.5f, 0), 0.028f, tint);
        }
    }

    static void TackRoom(Model model, int detail)
    {
        Walling(model, -Bay / 2, Bay / 2, _ => Wall + 0.1f, detail);
        using (model.At(0, 0, 0.06f)) model.Door(0.75f, 0.06f, 0.95f, 2.1f, Paint.Sage, s_beams, detail);
        model.Window(-0.7f, 1.75f, 0.95f, 0.8f, Paint.Sage, detail);
        if (detail > 0) return;
        model.WindowBox(-0.7f, 1.27f, 1.05f, Garden.Red);
        model.Horseshoe(new(0.75f, 2.45f, 0.02f), 0.17f, Paint.Iron);
    }

    /// <summary>Adds the ventilation turret with a weather vane in the shape of a horse.</summary>
    static void Cupola(Model model, int detail)
    {
        model.Box(new(0, 0.2f, 0), new(0.75f, 0.9f, 0.75f), Skin.Planks, s_limed, 1);
        for (int side = 0; side < 4; side++)
        {
            using var _ = model.At(0, 0, 0, side * 90);
            model.Quad(new(-0.58f, 0.62f, 0.58f), new(0.58f, 0.62f, 0.58f), new(0.01f, 1.15f, 0),
                new(-0.01f, 1.15f, 0), Skin.Shingles, s_tiles);
            model.Quad(new(0.58f, 0.62f, 0.58f), new(-0.58f, 0.62f, 0.58f), new(-0.01f, 0.63f, 0),
                new(0.01f, 0.63f, 0), Skin.Plain, s_beams);
            for (int slat = 0; slat < (detail == 0 ? 3 : 0); slat++)
                model.Plate(new(0, 0.3f + slat * 0.1f, 0.38f), 0.5f, 0.055f, Skin.Plain, Paint.Dark);
        }
        if (detail > 0) return;
        model.Tube([new(0, 1.1f, 0, 0.018f), new(0, 1.5f, 0, 0.012f)], 4, Skin.Plain, Paint.Dark);
        ReadOnlySpan<(float X, float Y, float ToX, float ToY, float Wide)> horse =
        [
            (-0.4f, 0, 0.4f, 0, 0.02f), (-0.13f, 0.27f, 0.11f, 0.27f, 0.12f), (0.13f, 0.3f, 0.21f, 0.43f, 0.075f),
            (0.22f, 0.45f, 0.3f, 0.37f, 0.045f),
            (0.13f, 0.22f, 0.24f, 0.17f, 0.028f), (0.24f, 0.17f, 0.22f, 0.08f, 0.02f), (0.11f, 0.22f, 0.07f, 0.01f, 0.026f),
            (-0.12f, 0.22f, -0.06f, 0.01f, 0.03f), (-0.14f, 0.24f, -0.26f, 0.04f, 0.03f), (-0.17f, 0.32f, -0.31f, 0.23f, 0.035f),
        ];
        using var vane = model.At(0, 1.5f, 0, 30);
        foreach (int face in (int[])[-1, 1])
            using (model.At(0, 0, 0, 90 - face * 90))
                foreach (var (x, y, toX, toY, wide) in horse)
                    model.Stroke(new(-face * x, y, 0.005f), new(-face * toX, toY, 0.005f), wide, Paint.Dark);
    }

    /// <summary>Adds the paving in front of the doors.</summary>
    static void Apron(Model model, int detail)
    {
        const float half = Half + 0.4f, reach = 2.3f, high = 0.05f;
        model.Stained(new(-half, high, reach), new(half, high, reach), new(half, high, -0.2f),
            new(-half, high, -0.2f), Skin.Masonry, Paint.Sandstone * 0.95f,
            Paint.Thatch, detail == 0 ? 1.2f : 20);
        int stones = detail == 0 ? 12 : 1;
        for (int i = 0; i < stones; i++)
            model.Slab(new(half * ((i * 2 + 1f) / stones - 1), -0.12f, reach), new(half * 2 / stones, 0.185f, 0.22f),
            Paint.Sandstone * 0.92f);
    }

    static void Roses(Model model, int detail)
    {
        model.Rose(Garden.Pink, detail, new(-Bay, 0.1f, 0.15f), new(-Bay + 0.1f, 2.1f, 0.2f), new(-Bay, 2.7f, 0.9f),
            new(-Bay + 1.9f, 2.8f, 1));
        model.Rose(Garden.Pink, detail, new(-Bay, 2.7f, 0.9f), new(-Bay - 1.4f, 2.85f, 1));
        model.Rose(Garden.Blush, detail, new(-Half, 0.1f, 0.2f), new(-Half - 0.1f, 2.6f, 0.3f));
        model.Rose(Garden.Pink, detail, new(Half + 0.1f, 0.1f, 0.2f), new(Half, 2.1f, 0.2f), new(Half, 2.7f, 0.9f),
            new(Half - 2.2f, 2.8f, 1));
    }

    /// <summary>Adds things in use: bales of hay and tools.</summary>
    static void Morning(Model model, int detail)
    {
        using var _ = model.At(0, 0.05f, 0);
        model.HayBale(2.95f, 0, 0.42f, 3, detail);
        model.HayBale(3.3f, 0.38f, 0.42f, 7, detail);
        model.HayBale(3.7f, 0, 0.5f, 80, detail);
        if (detail > 0) return;
        using (model.At(-0.35f, 0, 0.75f, 4)) model.Barrow();
        model.Bucket(2.1f, 0.4f, new(190, 76, 62));
        model.Bucket(5.6f, 0.42f, new(70, 110, 140));
        model.Bucket(-3, 0.6f, new(70, 110, 140));
        model.Broom(-4.95f);
        model.Tub(-5.6f, 0.5f, Garden.Yellow);
        model.Wisps(new(2.9f, 0.01f, 1), new(1.6f, 0, 0.9f), 70);
        foreach (float x in (float[])[0, Bay]) model.Lantern(new(x, 2.72f, 0.62f));
    }
}
