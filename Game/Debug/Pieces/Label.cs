namespace Game;

/// <summary>One line of text.</summary>
sealed class Label(string text, float size, Font font) : Graphic, ILayoutElement
{
    public string Text => text;
    public Align Place { get; init; } = Align.Centre;

    protected override Texture? Texture => font.Pages[0];

    protected override void Fill(UiMesh mesh)
    {
        var room = Transform.Rect;
        float left = room.X + (room.Width - Width()) * ((int)Place % 3 / 2f);
        var pen = new Vector2(left, room.Centre.Y - font.CapHeight * size / 2);
        int page = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (!font.TryGet(text[i], out var glyph)) continue;
            if (glyph.Page != page) mesh.Next(null, font.Pages[page = glyph.Page]);
            var box = glyph.Box;
            mesh.Quad(new(pen.X + box.X * size, pen.Y + box.Y * size, box.Width * size, box.Height * size), glyph.Uv, Colour);
            pen.X += Advance(i);
        }
    }

    float ILayoutElement.Preferred(Axis axis) => axis == Axis.Width ? Width() : font.LineHeight * size;

    float Width()
    {
        float width = 0;
        for (int i = 0; i < text.Length; i++) width += Advance(i);
        return width;
    }

    float Advance(int i)
    {
        if (!font.TryGet(text[i], out var glyph)) return 0;
        return (glyph.Advance + (i + 1 < text.Length ? font.Kerning(text[i], text[i + 1]) : 0)) * size;
    }
}
