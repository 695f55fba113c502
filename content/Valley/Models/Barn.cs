namespace Content.Valley;

/// <summary>The barn of the ranch, which leans to one side.</summary>
static class Barn
{
    const float Wide = 5.5f, Deep = 8.5f, Plinth = 0.7f, Wall = 4, Hip = 3.4f, Knee = 6.4f, Ridge = 8.3f, DoorWide = 3.8f, DoorHigh = 3.4f;

    static readonly Vector3 s_red = Paint.BarnRed * 1.08f;

    public static Model Build(int detail)
    {
        var model = new Model { Pose = Matrix4x4.Identity with { M21 = 0.04f } };
        for (int side = 0; side < 2; side++)
        {
            using (model.At(0, 0, side == 0 ? Deep : -Deep, side * 180)) Gable(model, detail);
            using var _ = model.At(0, 0, 0, 90 + side * 180);
            model.Roof(new(Wide + 0.55f, Wall - 0.45f), new(Hip - 0.05f, Knee + 0.2f), Deep + 0.7f,
                Paint.Slate * 1.1f, Paint.Cream, detail);
            model.Roof(new(Hip + 0.15f, Knee + 0.12f), new(0, Ridge + 0.15f), Deep + 0.72f, Paint.Slate * 1.1f, Paint.Cream, detail);
            using (model.At(0, 0, Wide)) Side(model, detail, side == 0 ? [-6, -2, 2, 6] : [-6, -2]);
        }
        using (model.At(-Wide, 0, 2, -90)) NoteLoft(model, detail);
        return model;
    }

    static float Top(float x) =>
        MathF.Abs(x) < Hip ? float.Lerp(Ridge, Knee, MathF.Abs(x) / Hip) : float.Lerp(Knee, Wall, (MathF.Abs(x) - Hip) / (Wide - Hip));

    static void Footing(Model model, float from, float to) =>
        model.Box(new((from + to) / 2, Plinth / 2 - 0.3f, -0.1f), new(to - from, Plinth + 0.6f, 0.36f), Skin.Masonry, Paint.Sandstone);

    static void Side(Model model, int detail, float[] windows)
    {
        Footing(model, -Deep, Deep);
        model.Boards(-Deep, Deep, Plinth, _ => Wall, 0, s_red, 0.3f + detail * 0.4f);
        foreach (float x in windows) model.Window(x, 1.75f, 1, 0.8f, Paint.Cream, detail);
    }

    static void Gable(Model model, int detail)
    {
        model.Boards(-Wide, Wide, 0, _ => Wall, 0, s_red, 0.3f + detail * 0.4f);
        model.Boards(-Wide, Wide, Wall - 0.1f, Top, 0.04f, s_red * 0.96f, 0.29f + detail * 0.26f);
        foreach (int side in (int[])[-1, 1])
        {
            Footing(model, side < 0 ? -Wide - 0.08f : DoorWide / 2, side < 0 ? -DoorWide / 2 : Wide + 0.08f);
            model.Box(new(side * Wide, (Plinth + Wall) / 2, 0), new(0.24f, Wall - Plinth, 0.24f), Skin.Timber, Paint.Cream);
            using (model.At(side * DoorWide / 2, 0, 0.06f))
                model.Leaf(-side * (DoorWide / 2 - 0.01f), 0.04f, DoorHigh, s_red * 0.88f, Paint.Cream, detail);
            model.Window(side * 3.7f, 2.1f, 0.95f, 0.95f, Paint.Cream, detail);
        }
        model.Frame(DoorWide, 0, DoorHigh, 0.18f, Paint.Cream);
        // The hatch of the hayloft is open, below the beam of the hoist.
        using var _ = model.At(0, 4.7f, 0.06f);
        model.Plate(new(0, 0.8f, 0), 1.4f, 1.6f, Skin.Plain, Paint.Dark * 0.7f);
        model.Frame(1.4f, 0, 1.6f, 0.12f, Paint.Cream);
        for (int row = 0; row < 2; row++) model.HayBale(0.1f - row * 0.25f, row * 0.38f, -0.15f, row * 5, 1);
        using (model.At(0.82f, 0, 0.1f, -8)) model.Leaf(1.3f, 0, 1.6f, s_red * 0.88f, Paint.Cream, detail);
        model.Box(new(0, 2.6f, 0.6f), new(0.18f, 0.2f, 1.4f), Skin.Timber, Paint.Oak);
        model.Tube([new(0, 1.5f, 1.15f, 0.015f), new(0, 2.5f, 1.15f, 0.015f)], 3, Skin.Plain, Paint.Thatch);
    }

    /// <summary>An office in the loft: steep steps, a small door, and many notes on the wall.</summary>
    static void NoteLoft(Model model, int detail)
    {
        const float floor = 2.3f;
        model.Box(new(2, floor, 0.85f), new(1.9f, 0.1f, 1.7f), Skin.Planks, Paint.Weathered, 0.8f);
        foreach (float x in (float[])[1.1f, 2.9f]) model.Box(new(x, 1.5f, 1.65f), new(0.1f, 3.4f, 0.1f), Skin.Timber, Paint.Oak);
        model.Plank(new(1.1f, floor + 0.85f, 1.65f), new(2.9f, floor + 0.85f, 1.65f), 0.08f, 0.06f, Paint.Weathered);
        model.Plank(new(-1.2f, 0.85f, 1.65f), new(1.1f, floor + 0.85f, 1.65f), 0.08f, 0.06f, Paint.Weathered);
        model.Box(new(-1.2f, 0.4f, 1.65f), new(0.1f, 1, 0.1f), Skin.Timber, Paint.Oak);
        foreach (float z in (float[])[0.68f, 1.6f]) model.Plank(new(-1.3f, -0.1f, z), new(1.1f, floor - 0.05f, z), 0.22f, 0.05f, Paint.Oak);
        for (int i = 1; i < 9; i++)
            model.Box(new(1.05f - i * 0.255f, floor - i * 0.255f, 1.14f), new(0.28f, 0.05f, 0.9f), Skin.Timber, Paint.Weathered);
        using var _ = model.At(2, floor, 0.62f);
        model.Box(new(0, 1.05f, -0.9f), new(1.8f, 2.1f, 1.78f), Skin.Planks, s_red, 0.7f);
        model.Boards(-0.9f, 0.9f, 0, x => 2.7f - MathF.Abs(x) * 0.66f, 0, s_red, 0.225f);
        foreach (int side in (int[])[-1, 1])
            using (model.At(0, 0, -0.95f, side * 90))
                model.Roof(new(1.15f, 2.05f), new(0, 2.8f), 1.3f, Paint.Slate * 1.1f, Paint.Cream, detail);
        model.Door(-0.35f, 0.05f, 0.7f, 1.45f, Paint.Sage, Paint.Cream, detail);
        for (int i = 0; i < 9; i++)
            model.Plate(new(0.3f + i % 3 * 0.22f, 0.7f + i / 3 * 0.3f + i % 2 * 0.04f, 0.02f), 0.17f, 0.23f, Skin.Plain,
                new Vector3(246, 236, 206) * (0.88f + 0.12f * LandNoise.Hash(i, 1, 63)));
    }
}
