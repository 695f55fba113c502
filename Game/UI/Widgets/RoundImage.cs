/// <summary>Shows a texture cut out as a circle with a smooth edge.</summary>
sealed class RoundImage : RawImage
{
    const int Corners = 72;
    const float Blur = 0.8f;

    protected override void Fill(UiMesh mesh)
    {
        var rect = Transform.Rect;
        float radius = MathF.Min(rect.Width, rect.Height) / 2;
        int middle = mesh.Add(Corner(rect, rect.Centre, Colour));
        for (int i = 0; i <= Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            Vector2 away = new(sin, cos);
            int inner = mesh.Add(Corner(rect, rect.Centre + away * (radius - Blur), Colour));
            mesh.Add(Corner(rect, rect.Centre + away * (radius + Blur), Colour with { A = 0 }));
            if (i == 0) continue;
            mesh.Triangle(middle, inner - 2, inner);
            mesh.Triangle(inner - 2, inner - 1, inner);
            mesh.Triangle(inner - 1, inner + 1, inner);
        }
    }

    UiVertex Corner(Rect rect, Vector2 at, Colour colour) => new()
    {
        Position = new(at, 0), Colour = colour, Uv0 = new(Uv.Min + (at - rect.Min) / rect.Size * Uv.Size, 0, 0),
    };
}
