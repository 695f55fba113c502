namespace Content.Valley;

/// <summary>Vodozuv in bronze, a stallion like a cathedral. He is right about the number of legs.</summary>
static class Statue
{
    static readonly Vector3 s_tint = Paint.Bronze, s_worn = new(110, 140, 118);

    public static Model Build(int detail)
    {
        var model = new Model();
        model.Box(new(0, 0.2f, 0), new(2.6f, 0.8f, 4.2f), Skin.Stone, Paint.Stone, 0.4f);
        model.Box(new(0, 0.95f, 0), new(2.1f, 0.8f, 3.7f), Skin.Stone, Paint.Stone * 1.05f, 0.4f);
        model.Pose = Matrix4x4.CreateScale(1.25f) * Matrix4x4.CreateTranslation(0, 1.35f, 0);
        int sides = detail == 0 ? 12 : 6;
        // Barrel, neck and head.
        Bronze(sides, new(0, 1.3f, -1.0f, 0.14f), new(0, 1.34f, -0.85f, 0.36f), new(0, 1.3f, -0.4f, 0.42f), new(0, 1.26f, 0.1f, 0.41f), new(0, 1.32f, 0.55f, 0.42f), new(0, 1.42f, 0.86f, 0.3f), new(0, 1.45f, 0.98f, 0.1f));
        Bronze(sides, new(0, 1.3f, 0.6f, 0.3f), new(0, 1.75f, 0.95f, 0.26f), new(0, 2.15f, 1.15f, 0.19f), new(0, 2.38f, 1.24f, 0.15f));
        Bronze(sides, new(0, 2.46f, 1.14f, 0.1f), new(0, 2.4f, 1.3f, 0.16f), new(0, 2.16f, 1.5f, 0.12f), new(0, 1.95f, 1.64f, 0.09f), new(0, 1.88f, 1.68f, 0.03f));
        // Three legs stand, one is raised.
        foreach (int side in (int[])[-1, 1])
        {
            Bronze(sides, new(side * 0.2f, 1.3f, -0.8f, 0.24f), new(side * 0.21f, 0.85f, -0.72f, 0.13f), new(side * 0.2f, 0.55f, -0.95f, 0.085f), new(side * 0.2f, 0.12f, -0.86f, 0.065f), new(side * 0.2f, 0, -0.8f, 0.1f));
            Bronze(5, new(side * 0.07f, 2.46f, 1.18f, 0.045f), new(side * 0.09f, 2.66f, 1.2f, 0.01f));
        }
        Bronze(sides, new(0.19f, 1.2f, 0.62f, 0.17f), new(0.2f, 0.62f, 0.64f, 0.09f), new(0.2f, 0.12f, 0.64f, 0.06f), new(0.2f, 0, 0.68f, 0.095f));
        Bronze(sides, new(-0.19f, 1.2f, 0.66f, 0.17f), new(-0.2f, 1.02f, 1.15f, 0.09f), new(-0.2f, 0.62f, 1.12f, 0.06f), new(-0.2f, 0.52f, 1.04f, 0.09f));
        // Mane and tail in a wind that never blew in Littlebell.
        Bronze(sides, new(0, 1.4f, -1.0f, 0.07f), new(0, 1.5f, -1.3f, 0.14f), new(0.1f, 1.1f, -1.65f, 0.16f), new(0.2f, 0.6f, -1.75f, 0.03f));
        for (int i = 0; i < 6; i++)
        {
            float t = i / 5f;
            Vector3 root = Vector3.Lerp(new(0, 2.45f, 1.1f), new(0, 1.6f, 0.62f), t);
            Bronze(5, new(root, 0.08f), new(root + new Vector3(0.16f, 0.06f, -0.22f), 0.075f), new(root + new Vector3(0.24f, -0.08f, -0.5f), 0.015f));
        }
        return model;

        void Bronze(int round, params ReadOnlySpan<Vector4> path) => model.Tube(path, round, Skin.Plain, Vector3.Lerp(s_tint, s_worn, 0.25f));
    }
}
