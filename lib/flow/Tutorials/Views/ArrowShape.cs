namespace Quorvik.Tutorial;

/// <summary>An arrow that points down, with a light border and soft edges.</summary>
sealed class ArrowShape : Graphic
{
    const float Rim = 5, Softness = 1.5f;

    static readonly Vector2[] s_stem = [new(0.32f, 0.45f), new(0.68f, 0.45f), new(0.68f, 1), new(0.32f, 1)];
    static readonly Vector2[] s_head = [new(0.5f, 0), new(1, 0.52f), new(0, 0.52f)];

    public Colour RimColour { get; init; } = Colour.White;

    protected override void Fill(UiMesh mesh)
    {
        foreach (var part in (ReadOnlySpan<Vector2[]>)[s_stem, s_head]) Add(mesh, part, Rim, RimColour);
        foreach (var part in (ReadOnlySpan<Vector2[]>)[s_stem, s_head]) Add(mesh, part, 0, Colour);
    }

    /// <summary>Adds a convex shape; the corners are in counterclockwise order.</summary>
    void Add(UiMesh mesh, Vector2[] corners, float grow, Colour colour)
    {
        int first = mesh.Vertices.Length;
        for (int i = 0; i < corners.Length; i++)
        {
            var here = At(corners[i]);
            var before = At(corners[(i + corners.Length - 1) % corners.Length]);
            var after = At(corners[(i + 1) % corners.Length]);
            var (side1, side2) = (Outwards(here - before), Outwards(after - here));
            // The corner is moved so that both sides move by one unit.
            var corner = (side1 + side2) / (1 + Vector2.Dot(side1, side2));
            mesh.Add(new() { Position = new(here + corner * grow, 0), Colour = colour });
            mesh.Add(new() { Position = new(here + corner * (grow + Softness), 0), Colour = colour with { A = 0 } });
        }
        for (int i = 1; i + 1 < corners.Length; i++) mesh.Triangle(first, first + i * 2, first + (i + 1) * 2);
        for (int i = 0; i < corners.Length; i++)
        {
            int here = first + i * 2, next = first + (i + 1) % corners.Length * 2;
            mesh.Triangle(here, here + 1, next + 1);
            mesh.Triangle(next + 1, next, here);
        }
    }

    Vector2 At(Vector2 share) => Transform.Rect.Min + share * Transform.Rect.Size;
    static Vector2 Outwards(Vector2 side) => Vector2.Normalize(new(side.Y, -side.X));
}
