namespace Content.Valley;

/// <summary>
/// The tack room: wooden walls, a wide window to the east, and saddles on racks. The camera looks along -Z; the figures stand at the
/// origin.
/// </summary>
static class TackRoomModel
{
    const float Left = 4.6f, Right = -7, Back = -3.3f, Front = 5, High = 3.3f, Wainscot = 1.05f;
    /// <summary>The centre of the window.</summary>
    const float WindowAt = 2.75f, WindowUp = 1.8f;
    /// <summary>Half the size of the window.</summary>
    const float HalfWide = 0.95f, HalfHigh = 0.66f;

    /// <summary>The posts of the back wall.</summary>
    static readonly float[] s_posts = [1.62f, -0.7f, -2.85f, -5];

    static readonly Vector3 s_boards = new(224, 204, 170), s_panel = new(112, 138, 126), s_beams = Paint.Oak * 0.8f,
        s_floor = new(172, 140, 104), s_brass = new(206, 164, 84);

    public static Model Walls()
    {
        var model = new Model();
        using (model.At(0, 0, Back)) BackWall(model);
        using (model.At(Left, 0, 0, -90)) SideWall(model);
        Floor(model);
        Ceiling(model);
        var tack = new Tack();
        using (model.At(0, 0, Back + 0.04f))
        {
            foreach (float x in (float[])[0.4f, -0.72f, -1.9f, -2.95f])
                tack.HangBridle(model, x, 2.62f, x < -1 ? new(82, 54, 42) : new(116, 70, 46));
            Shelf(model, -2.2f, 2.74f, 2.2f);
            Rosettes(model, 1.1f, 2.78f);
        }
        using (model.At(4.52f, 0, -1.1f, -90)) model.Broom(0);
        model.Lantern(new(0.35f, High - 0.12f, -2.1f));
        model.Lantern(new(-2.7f, High - 0.12f, -2.1f));
        return model;
    }

    /// <summary>All objects in the room.</summary>
    public static Model Things()
    {
        var (model, tack) = (new Model(), new Tack());
        using (model.At(0, 0, Back + 0.04f))
        {
            // The supports of the rails are at the posts: elsewhere, one of them would look like hair behind the player's ear.
            Tack.Rail(model, s_posts, 1.86f);
            Tack.Rail(model, s_posts, 1.02f);
            // There are gaps behind the player's head, where a saddle would look like a hat, and behind the back of the horse, on which a
            // saddle from the rail would seem to lie.
            ReadOnlySpan<(float X, float Y, Vector3 Leather, Vector3 Cloth)> saddles =
            [
                (-0.15f, 1.86f, new(78, 52, 40), new(62, 94, 118)),
                (-2.05f, 1.86f, new(118, 76, 50), new(214, 200, 172)), (-3.15f, 1.86f, new(92, 56, 40), new(88, 118, 92)),
                (0.5f, 1.02f, new(70, 48, 40), new(204, 158, 88)), (-1.25f, 1.02f, new(112, 72, 48), new(92, 78, 108)),
                (-2.3f, 1.02f, new(92, 60, 42), new(156, 92, 76)),
            ];
            foreach (var (x, y, leather, cloth) in saddles) tack.HangSaddle(model, x, y, leather, cloth);
        }
        Chest(model, 2.75f, Back + 0.42f);
        using (model.At(4.05f, 0, -2.2f, -90)) model.HayBale(0, 0, 0, 8, 0);
        using (model.At(4.05f, 0.38f, -2.25f, -84)) model.HayBale(0, 0, 0, 0, 0);
        model.Bucket(1.75f, Back + 0.45f, new(190, 76, 62));
        model.Wisps(new(3.3f, 0.012f, -1.7f), new(1.1f, 0, 0.8f), 40);
        model.Wisps(new(0.4f, 0.012f, -1.2f), new(2.6f, 0, 1), 26);
        return model;
    }

    /// <summary>Objects that are shown only for photos: bales of hay and apples.</summary>
    public static Model ForPictures()
    {
        var model = new Model();
        model.HayBale(1.25f, 0, 0.25f, 24, 0);
        model.HayBale(-1.5f, 0, -1.5f, -14, 0);
        model.HayBale(-1.4f, 0.38f, -1.5f, 4, 0);
        using (model.At(1.2f, 0.39f, 0.25f, 20)) Apples(model);
        model.Wisps(new(0, 0.012f, 0.2f), new(2, 0, 1.2f), 60);
        return model;
    }

    static void BackWall(Model model)
    {
        float from = Right, to = Left;
        Part(from, WindowAt - HalfWide);
        Part(WindowAt + HalfWide, to);
        model.Boards(WindowAt - HalfWide, WindowAt + HalfWide, Wainscot, _ => WindowUp - HalfHigh, 0, s_boards, 0.2f);
        model.Boards(WindowAt - HalfWide, WindowAt + HalfWide, WindowUp + HalfHigh, _ => High, 0, s_boards * 0.95f, 0.2f);
        Panelling(model, from, to);
        Window(model);
        foreach (float x in s_posts)
            model.Box(new(x, High / 2, 0.03f), new(0.16f, High, 0.1f), Skin.Timber, s_beams);

        void Part(float left, float right) => model.Boards(left, right, Wainscot, _ => High, 0, s_boards, 0.2f);
    }

    static void SideWall(Model model)
    {
        model.Boards(-Front, -Back, Wainscot, _ => High, 0, s_boards * 0.94f, 0.2f);
        Panelling(model, -Front, -Back);
        foreach (float x in (float[])[1.2f, -1.4f]) model.Box(new(x, High / 2, 0.03f), new(0.16f, High, 0.1f), Skin.Timber, s_beams);
    }

    /// <summary>Adds painted boards up to the height of the hips, with a rail on top.</summary>
    static void Panelling(Model model, float from, float to)
    {
        model.Boards(from, to, 0, _ => Wainscot, 0.02f, s_panel, 0.16f);
        model.Batten(new(from, Wainscot, 0.03f), new(to, Wainscot, 0.03f), 0.09f, 0.09f, s_panel * 1.12f);
        model.Batten(new(from, 0.07f, 0.03f), new(to, 0.07f, 0.03f), 0.14f, 0.07f, s_panel * 0.86f);
    }

    /// <summary>Adds an open window frame with bars; the game shows the landscape behind it.</summary>
    static void Window(Model model)
    {
        using var _ = model.At(WindowAt, WindowUp, 0);
        var frame = Paint.Cream;
        model.Frame(HalfWide * 2, -HalfHigh, HalfHigh, 0.1f, frame);
        model.Box(new(0, -HalfHigh - 0.03f, 0.12f), new(HalfWide * 2 + 0.36f, 0.06f, 0.3f), Skin.Timber, frame);
        for (int bar = -1; bar <= 1; bar++)
            model.Box(new(bar * HalfWide / 2, 0, 0), new(0.035f, HalfHigh * 2, 0.05f), Skin.Plain, frame);
        model.Box(default, new(HalfWide * 2, 0.035f, 0.05f), Skin.Plain, frame);
        foreach (int side in (int[])[-1, 1])
            model.Box(new(side * HalfWide, 0, -0.06f), new(0.03f, HalfHigh * 2, 0.14f), Skin.Plain, frame * 0.9f);
        // A jar of flowers and a brush on the sill.
        model.Box(new(-0.42f, -HalfHigh + 0.035f, 0.17f), new(0.2f, 0.05f, 0.07f), Skin.Timber, Paint.Oak);
        using (model.At(0.5f, -HalfHigh, 0.16f)) Flowers(model);
    }

    static void Flowers(Model model)
    {
        model.Tube([new(0, 0, 0, 0.05f), new(0, 0.13f, 0, 0.065f), new(0, 0.16f, 0, 0.045f)], 10, Skin.Glossy, new(94, 130, 150));
        for (int i = 0; i < 7; i++)
        {
            var tip = new Vector3(0, 0.3f, 0) + Model.OnBall(0.3f, i * 2.4f) * (0.05f + 0.012f * i);
            model.Tube([new(0, 0.14f, 0, 0.005f), new(tip, 0.004f)], 3, Skin.Plain, new(104, 138, 78));
            model.Lump(tip, new(0.032f, 0.024f, 0.032f), 4, 0, i, Skin.Plain, Paint.Cream,
                i % 3 == 0 ? new(250, 206, 96) : new(248, 190, 198));
        }
    }

    static void Floor(Model model)
    {
        const int boards = 30;
        for (int i = 0; i < boards; i++)
        {
            float near = float.Lerp(Back, Front, i / (float)boards), far = float.Lerp(Back, Front, (i + 1f) / boards);
            float split = float.Lerp(Right + 2, Left - 2, model.Chance(new(near, 0, 3)));
            Board(Right, split);
            Board(split, Left);

            void Board(float from, float to) => model.Quad(new(from + 0.002f, 0, far - 0.002f), new(to - 0.002f, 0, far - 0.002f),
                new(to - 0.002f, 0, near + 0.002f), new(from + 0.002f, 0, near + 0.002f), Skin.Timber,
                s_floor * (0.9f + 0.18f * model.Chance(new(from, 0, near))), 1);
        }
        model.Quad(new(Right, -0.02f, Front), new(Left, -0.02f, Front), new(Left, -0.02f, Back), new(Right, -0.02f, Back), Skin.Plain,
            s_floor * 0.45f);
    }

    static void Ceiling(Model model)
    {
        model.Quad(new(Left, High, 1), new(Right, High, 1), new(Right, High, Back), new(Left, High, Back), Skin.Planks,
            s_boards * 0.62f, 0.7f);
        for (float x = Left - 0.6f; x > Right; x -= 1.15f)
            model.Box(new(x, High - 0.08f, (Back + 1) / 2), new(0.12f, 0.16f, 1 - Back), Skin.Timber, s_beams);
        model.Box(new((Left + Right) / 2, High - 0.2f, -1.4f), new(Left - Right, 0.2f, 0.18f), Skin.Timber, s_beams * 0.92f);
    }

    static void Shelf(Model model, float x, float y, float wide)
    {
        model.Box(new(x, y, 0.15f), new(wide, 0.04f, 0.3f), Skin.Timber, Paint.Oak * 1.1f);
        foreach (int side in (int[])[-1, 1])
            model.Beam(new(x + side * wide * 0.42f, y - 0.25f, 0.02f), new(x + side * wide * 0.42f, y - 0.02f, 0.26f), 0.02f,
                Skin.Timber, s_beams);
        ReadOnlySpan<Vector3> colours = [new(176, 84, 70), new(226, 196, 138), new(98, 128, 140), new(132, 150, 104), new(214, 160, 140)];
        for (int i = 0; i < 7; i++)
        {
            float at = x - wide * 0.42f + i * wide * 0.14f, high = 0.14f + 0.1f * model.Chance(new(i, 5, 1));
            var tint = colours[i % colours.Length];
            if (i % 3 == 1)
                model.Tube([new(at, y + 0.02f, 0.16f, 0.07f), new(at, y + 0.02f + high, 0.16f, 0.07f),
                    new(at, y + 0.03f + high, 0.16f, 0.02f)], 12, Skin.Glossy, tint);
            else if (i % 3 == 2)
                for (int fold = 0; fold < 3; fold++)
                    model.Slab(new(at, y + 0.02f + fold * 0.055f, 0.16f), new(0.28f, 0.055f, 0.2f), colours[(i + fold) % 5],
                        Skin.Stone, 0.02f);
            else model.Slab(new(at, y + 0.02f, 0.16f), new(0.26f, high, 0.2f), Paint.Cut * 0.9f, Skin.Timber, 0.006f);
        }
    }

    /// <summary>Adds rosettes on a string.</summary>
    static void Rosettes(Model model, float x, float y)
    {
        ReadOnlySpan<Vector3> colours = [new(190, 66, 58), new(72, 104, 150), new(226, 178, 82), new(108, 140, 96)];
        model.Tube([new(x + 0.75f, y + 0.02f, 0.05f, 0.006f), new(x, y - 0.06f, 0.05f, 0.006f),
            new(x - 0.75f, y + 0.02f, 0.05f, 0.006f)], 4, Skin.Plain, Paint.Cream);
        for (int i = 0; i < 4; i++)
        {
            var (at, tint) = (new Vector3(x + 0.52f - i * 0.35f, y - 0.06f - 0.02f * (i % 2), 0.06f), colours[i]);
            foreach (int tail in (int[])[-1, 1])
                model.Quad(at + new Vector3(-0.028f + tail * 0.02f, -0.26f, 0), at + new Vector3(0.028f + tail * 0.02f, -0.24f, 0),
                    at + new Vector3(0.02f, 0, 0), at + new Vector3(-0.02f, 0, 0), Skin.Plain, tint * 0.85f);
            for (int petal = 0; petal < 12; petal++)
            {
                var (sin, cos) = MathF.SinCos(petal * MathF.Tau / 12);
                model.Lump(at + new Vector3(sin, cos, 0.08f) * 0.058f, new(0.026f, 0.026f, 0.008f), 4, 0, petal, Skin.Plain, tint, tint);
            }
            model.Lump(at + new Vector3(0, 0, 0.012f), new(0.045f, 0.045f, 0.012f), 6, 0, 1, Skin.Plain, Paint.Cream, Paint.Cream);
        }
    }

    /// <summary>Adds a chest for horse blankets.</summary>
    static void Chest(Model model, float x, float z)
    {
        using var _ = model.At(x, 0, z, 2);
        model.Box(new(0, 0.25f, 0), new(1.3f, 0.46f, 0.55f), Skin.Planks, Paint.Oak * 1.15f, 0.9f);
        model.Slab(new(0, 0.48f, 0), new(1.38f, 0.07f, 0.62f), Paint.Oak * 1.2f, Skin.Timber, 0.015f);
        foreach (float side in (float[])[-0.45f, 0.45f])
            model.Box(new(side, 0.27f, 0.28f), new(0.06f, 0.5f, 0.012f), Skin.Plain, Paint.Iron);
        model.Box(new(0, 0.42f, 0.285f), new(0.1f, 0.12f, 0.02f), Skin.Glossy, s_brass);
        for (int fold = 0; fold < 4; fold++)
            model.Slab(new(-0.2f, 0.55f + fold * 0.06f, 0), new(0.72f - fold * 0.02f, 0.06f, 0.44f),
                fold % 2 == 0 ? new(156, 70, 62) : new(226, 208, 174), Skin.Stone, 0.025f);
        using (model.At(0.42f, 0.55f, 0.02f, 25)) Apples(model);
    }

    static void Apples(Model model)
    {
        model.Tube([new(0, 0, 0, 0.1f), new(0, 0.09f, 0, 0.155f), new(0, 0.1f, 0, 0.145f), new(0, 0.05f, 0, 0.1f)], 12,
            Skin.Straw, Paint.Thatch * 1.05f);
        for (int i = 0; i < 6; i++)
        {
            var at = new Vector3(0, 0.095f, 0) + Model.OnBall(0, i * 1.05f) * (i == 5 ? 0 : 0.075f);
            if (i == 5) at.Y += 0.055f;
            model.Lump(at, new(0.04f, 0.037f, 0.04f), 6, 0, i, Skin.Glossy, new(196, 62, 48), new(226, 150, 70));
        }
    }
}
