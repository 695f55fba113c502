namespace Quorvik.Tutorial;

/// <summary>Darkness with a hole in it; the edge of the hole is soft.</summary>
sealed class TutorialShade : Graphic, IPointerFilter
{
    const int CornerSteps = 8;
    const float Softness = 5;

    /// <summary>In its own space; without a size there is no hole.</summary>
    public Rect Hole
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkVertices();
        }
    }

    public float Radius { get; set; }
    /// <summary>Lets a press through to what is below.</summary>
    public Func<Vector2, bool>? LetsThrough { get; init; }

    bool IPointerFilter.Takes(Vector2 screen) => LetsThrough == null || !LetsThrough(screen);

    protected override void Fill(UiMesh mesh)
    {
        Colour32 dark = Colour, clear = Colour with { A = 0 };
        if (Hole.Width <= 0 || Hole.Height <= 0)
        {
            mesh.Quad(Transform.Rect, default, dark);
            return;
        }
        float radius = Math.Min(Radius, Math.Min(Hole.Width, Hole.Height) / 2), far = Transform.Rect.Size.Length() * 2;
        const int Points = 4 * (CornerSteps + 1);
        for (int i = 0; i < Points; i++)
        {
            float angle = (i / (CornerSteps + 1) + i % (CornerSteps + 1) / (float)CornerSteps) * MathF.PI / 2;
            var way = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            var edge = CornerOf(i / (CornerSteps + 1), radius) + way * radius;
            mesh.Add(new() { Position = new(edge, 0), Colour = clear });
            mesh.Add(new() { Position = new(edge + way * Softness, 0), Colour = dark });
            mesh.Add(new() { Position = new(edge + way * far, 0), Colour = dark });
        }
        for (int i = 0; i < Points; i++)
        {
            int here = i * 3, next = (i + 1) % Points * 3;
            for (int ring = 0; ring < 2; ring++)
            {
                mesh.Triangle(here + ring, next + ring, next + ring + 1);
                mesh.Triangle(next + ring + 1, here + ring + 1, here + ring);
            }
        }
    }

    /// <summary>The middle of a corner's round, from the upper right one against the clock.</summary>
    Vector2 CornerOf(int corner, float radius) => new(
        corner is 0 or 3 ? Hole.Max.X - radius : Hole.Min.X + radius,
        corner is 0 or 1 ? Hole.Max.Y - radius : Hole.Min.Y + radius);
}
