namespace Content.Valley;

/// <summary>Saddles and bridles like those of the horses, on racks and hooks of a wall that faces Z.</summary>
sealed class Tack
{
    /// <summary>Distance below the seat at which the saddle is cut off, as the girth isn't shown here.</summary>
    const float FlapEnds = 0.44f;
    /// <summary>Distance between a rail and its wall.</summary>
    const float Away = 0.36f;
    /// <summary>Distance from the last post to the end of the rail.</summary>
    const float Beyond = 0.08f;

    readonly Shape m_saddle, m_pad, m_bridle;
    readonly Vector3 m_seat, m_poll;

    public Tack()
    {
        var barrel = new Barrel();
        var saddle = new Saddle(barrel, 1);
        (m_seat, m_poll) = (saddle.Seat, HorseMotion.Joints.Poll);
        m_saddle = Above(saddle.Leather(), m_seat.Y - FlapEnds);
        m_pad = saddle.Pad();
        m_bridle = new Bridle(1).All();
    }

    /// <summary>Adds a round rail along the wall, with enough space for a saddle. It is held at each of the posts.</summary>
    public static void Rail(Model model, ReadOnlySpan<float> posts, float y)
    {
        model.Pole(new(posts[0] + Beyond, y - 0.13f, Away), new(posts[^1] - Beyond, y - 0.13f, Away), 0.07f, 10, Paint.Cut * 0.85f);
        foreach (float x in posts)
        {
            model.Beam(new(x, y - 0.14f, 0), new(x, y - 0.14f, Away), 0.035f, Skin.Timber, Paint.Oak);
            model.Beam(new(x, y - 0.52f, 0.02f), new(x, y - 0.19f, Away - 0.04f), 0.028f, Skin.Timber, Paint.Oak);
        }
    }

    /// <summary>Hangs a saddle over a rail, with its right side visible.</summary>
    public void HangSaddle(Model model, float x, float y, Vector3 leather, Vector3 cloth)
    {
        using var _ = model.At(Matrix4x4.CreateTranslation(-m_seat) * Matrix4x4.CreateRotationY(-MathF.PI / 2)
            * Matrix4x4.CreateTranslation(x, y, Away));
        model.Add(m_pad, Skin.Stone, cloth, cloth * 1.08f);
        model.Add(m_saddle, Skin.Glossy, leather, leather * 1.1f);
    }

    /// <summary>Hangs a bridle on a hook by its headpiece.</summary>
    public void HangBridle(Model model, float x, float y, Vector3 leather)
    {
        model.Pole(new(x, y - 0.015f, 0), new(x, y, 0.14f), 0.035f, 8, Paint.Cut * 0.85f);
        using var _ = model.At(Matrix4x4.CreateTranslation(-m_poll) * Matrix4x4.CreateRotationX(0.62f)
            * Matrix4x4.CreateTranslation(x, y - 0.06f, 0.12f));
        model.Add(m_bridle, Skin.Glossy, leather, leather * 1.2f);
    }

    static Shape Above(Shape shape, float lowest)
    {
        var kept = new List<int>();
        for (int i = 0; i < shape.Triangles.Length; i += 3)
            if (Enumerable.Range(i, 3).All(corner => shape.Points[shape.Triangles[corner]].Y > lowest))
                kept.AddRange(shape.Triangles.AsSpan(i, 3));
        return shape with { Triangles = [.. kept] };
    }
}
