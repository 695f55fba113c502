/// <summary>Darkens the parts of the screen that a portrait photo leaves out, and draws the edge of the photo.</summary>
sealed class PhotoBounds : Graphic
{
    const float Shade = 0.62f, Line = 3;

    /// <summary>Fades to this opacity, even while game time is paused.</summary>
    public void FadeTo(float alpha) =>
        Tween.To(() => Colour.A, now => Colour = Colour with { A = now }, alpha, 0.15f).OwnedBy(this);

    protected override void Fill(UiMesh mesh)
    {
        if (Colour.A <= 0) return;
        var all = Transform.Rect;
        float width = MathF.Min(all.Height * SocialShareScreen.VERTICAL_PHOTO_RATIO, all.Width);
        float height = MathF.Min(all.Height, width / SocialShareScreen.VERTICAL_PHOTO_RATIO);
        var picture = new Rect(all.Centre.X - width / 2, all.Centre.Y - height / 2, width, height);
        Frame(mesh, all, picture, Palette.Walnut with { A = Colour.A * Shade });
        Frame(mesh, picture.Grown(Line), picture, Palette.Cream with { A = Colour.A });
    }

    /// <summary>Fills the area between an outer and an inner rectangle.</summary>
    static void Frame(UiMesh mesh, Rect outer, Rect inner, Colour colour)
    {
        var (min, max) = (Vector2.Max(outer.Min, Vector2.Min(inner.Min, outer.Max)), Vector2.Min(outer.Max, inner.Max));
        var tint = (Colour32)colour;
        Add(outer.Min, new(min.X, outer.Max.Y));
        Add(new(max.X, outer.Y), outer.Max);
        Add(new(min.X, outer.Y), new(max.X, min.Y));
        Add(new(min.X, max.Y), new(max.X, outer.Max.Y));

        void Add(Vector2 from, Vector2 to)
        {
            if (to.X > from.X && to.Y > from.Y) mesh.Quad(Rect.Between(from, to), default, tint);
        }
    }
}
