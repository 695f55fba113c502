using static Content.Sdf;

namespace Content.Valley;

/// <summary>The large bronze statue of a stallion.</summary>
static class Statue
{
    static readonly Lazy<(Shape Near, Shape Far)> s_horse = new(() =>
    {
        var whole = Nets.Whole(Stallion, new(new(-0.42f, -0.03f, -1.5f), new(0.42f, 2.3f, 1.7f), 0.024f));
        return (Polished(Reduce.To(whole, 3200), Stallion), Polished(Reduce.To(whole, 700), Stallion));
    });

    public static Model Build(int detail)
    {
        var model = new Model();
        model.Slab(new(0, -0.2f, 0), new(2.6f, 0.5f, 4.6f), Paint.Sandstone * 0.92f, worn: 0.05f);
        model.Box(new(0, 0.75f, 0), new(1.9f, 0.9f, 3.9f), Skin.Masonry, Paint.Sandstone);
        model.Slab(new(0, 1.2f, 0), new(2.15f, 0.16f, 4.15f), Paint.Sandstone, worn: 0.05f);
        model.Box(new(0, 0.78f, 1.96f), new(1.4f, 0.42f, 0.04f), Skin.Glossy, Paint.Bronze * 0.8f);
        model.Write("VODOZUV", new(0, 0.78f, 1.99f), 0.19f, Paint.Straw);
        model.Pose = Matrix4x4.CreateScale(1.42f) * Matrix4x4.CreateTranslation(0, 1.35f, -0.15f);
        // Green stains where rain runs down.
        model.Add(detail == 0 ? s_horse.Value.Near : s_horse.Value.Far, Skin.Glossy, Paint.Bronze * 1.15f, new(122, 148, 124));
        return model;
    }

    /// <summary>The small statue that shows the real mare.</summary>
    public static Model BuildSmall(int detail)
    {
        var model = new Model();
        model.Slab(new(0, -0.1f, 0), new(1.15f, 0.3f, 2.4f), Paint.Sandstone * 0.92f, worn: 0.04f);
        model.Box(new(0, 0.28f, 0), new(0.85f, 0.5f, 2.1f), Skin.Masonry, Paint.Sandstone);
        model.Slab(new(0, 0.54f, 0), new(0.98f, 0.1f, 2.25f), Paint.Sandstone, worn: 0.04f);
        model.Write("VODOZUV", new(0, 0.3f, 1.06f), 0.11f, Paint.Straw);
        model.Pose = Matrix4x4.CreateScale(0.86f) * Matrix4x4.CreateTranslation(0, 0.61f, -0.08f);
        model.Add(detail == 0 ? s_mare.Value.Near : s_mare.Value.Far, Skin.Glossy, s_brown, s_brown * 0.8f);
        return model;
    }

    static readonly Vector3 s_brown = new(112, 72, 48);

    static readonly Lazy<(Shape Near, Shape Far)> s_mare = new(() =>
    {
        var whole = Nets.Whole(Mare, new(new(-0.42f, -0.03f, -1.5f), new(0.42f, 2.3f, 1.7f), 0.024f));
        return (Polished(Reduce.To(whole, 2400), Mare), Polished(Reduce.To(whole, 600), Mare));
    });

    /// <summary>The shape of the mare, with its tail held down and an upright mane.</summary>
    static float Mare(Vector3 p)
    {
        float mane = Chain(p, 0.05f, new(0, 2.10f, 1.02f, 0.035f), new(0, 1.98f, 0.82f, 0.05f), new(0, 1.76f, 0.60f, 0.05f),
            new(0, 1.55f, 0.42f, 0.04f));
        float tail = Chain(p, 0.05f, new(0, 1.36f, -0.76f, 0.05f), new(0, 1.20f, -0.84f, 0.07f), new(0, 0.80f, -0.84f, 0.08f),
            new(0, 0.45f, -0.82f, 0.03f));
        return Join(Join(HorseBody.Distance(p), mane, 0.04f), tail, 0.03f);
    }

    static Shape Polished(Shape shape, Func<Vector3, float> field)
    {
        shape.FindNormals(field, 0.012f);
        return shape;
    }

    /// <summary>The shape of the stallion: the riding horse with a strong crest, and with mane and tail blown by the wind.</summary>
    static float Stallion(Vector3 p)
    {
        float mane = Chain(p, 0.05f, new(0, 2.14f, 1.02f, 0.05f), new(0.05f, 2.0f, 0.8f, 0.09f), new(0.08f, 1.78f, 0.62f, 0.1f),
            new(0.06f, 1.55f, 0.42f, 0.07f));
        float tail = Chain(p, 0.05f, new(0, 1.38f, -0.78f, 0.06f), new(0.03f, 1.4f, -0.98f, 0.1f), new(0.08f, 1.05f, -1.18f, 0.13f),
            new(0.14f, 0.6f, -1.28f, 0.04f));
        return Join(Join(HorseBody.Distance(p), mane, 0.04f), tail, 0.03f);
    }
}
