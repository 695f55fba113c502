namespace Engine;

/// <summary>Builds the mesh of an image.</summary>
static class ImageShape
{
    const int MostTiles = 100;

    public static void Fill(UiMesh mesh, Image image)
    {
        if (image.ActiveSprite is not { } sprite)
        {
            if (image.Kind == ImageKind.Filled) Part(mesh, image, image.Transform.Rect, default);
            else mesh.Quad(image.Transform.Rect, default, image.Colour);
            return;
        }
        switch (image.Kind)
        {
            case ImageKind.Sliced: Slices(mesh, image, sprite, tiled: false); break;
            case ImageKind.Tiled: Slices(mesh, image, sprite, tiled: true); break;
            case ImageKind.Filled: Part(mesh, image, Room(image, sprite), sprite.Nearest(image.Transform.Rect.Size).OuterUv); break;
            default: mesh.Quad(Room(image, sprite), sprite.Nearest(image.Transform.Rect.Size).OuterUv, image.Colour); break;
        }
    }

    /// <summary>
    /// The rectangle of the visible part of a sprite, without the transparent edge that was cut off when it was packed.
    /// </summary>
    static Rect Room(Image image, Sprite sprite)
    {
        var room = image.Transform.Rect;
        var size = sprite.Size;
        if (image.KeepAspect && size.X > 0 && size.Y > 0)
        {
            var fitted = size * Math.Min(room.Width / size.X, room.Height / size.Y);
            room = Rect.Between(room.Centre - fitted / 2, room.Centre + fitted / 2);
        }
        if (sprite.Padding == default) return room;
        var scale = room.Size / (size * sprite.PixelsPerUnit);
        return Rect.Between(room.Min + new Vector2(sprite.Padding.Left, sprite.Padding.Bottom) * scale,
            room.Max - new Vector2(sprite.Padding.Right, sprite.Padding.Top) * scale);
    }

    static void Slices(UiMesh mesh, Image image, Sprite sprite, bool tiled)
    {
        var room = image.Transform.Rect;
        var (outer, inner, border) = (sprite.OuterUv, sprite.InnerUv, sprite.Border);
        // Borders that are larger than the image shrink evenly, so that corners stay round.
        var fits = room.Size / Vector2.Max(sprite.BorderSize * image.UnitsPerPixel, new(0.001f));
        float shrink = Math.Min(Math.Min(fits.X, fits.Y), 1) * image.UnitsPerPixel / sprite.PixelsPerUnit;
        var cut = sprite.Padding;
        room = Rect.Between(room.Min + new Vector2(cut.Left, cut.Bottom) * shrink, room.Max - new Vector2(cut.Right, cut.Top) * shrink);
        ReadOnlySpan<float>
            x = [room.X, room.X + border.Left * shrink, room.Max.X - border.Right * shrink, room.Max.X],
            y = [room.Y, room.Y + border.Bottom * shrink, room.Max.Y - border.Top * shrink, room.Max.Y],
            u = [outer.X, inner.X, inner.Z, outer.Z],
            v = [outer.Y, inner.Y, inner.W, outer.W];
        var tile = new Vector2(sprite.Area.Width - border.Left - border.Right,
            sprite.Area.Height - border.Bottom - border.Top) * image.UnitsPerPixel / sprite.PixelsPerUnit;
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                if (row == 1 && column == 1 && !image.FillsCentre) continue;
                var place = Rect.Between(new(x[column], y[row]), new(x[column + 1], y[row + 1]));
                var uv = new Vector4(u[column], v[row], u[column + 1], v[row + 1]);
                if (place.Width <= 0 || place.Height <= 0) continue;
                if (tiled) Tiles(mesh, place, uv, new(column == 1 ? tile.X : place.Width, row == 1 ? tile.Y : place.Height), image.Colour);
                else mesh.Quad(place, uv, image.Colour);
            }
    }

    static void Tiles(UiMesh mesh, Rect place, Vector4 uv, Vector2 tile, Colour colour)
    {
        tile = Vector2.Max(tile, place.Size / MostTiles);
        for (float y = 0; y < place.Height; y += tile.Y)
            for (float x = 0; x < place.Width; x += tile.X)
            {
                var shown = Vector2.Min(tile, place.Size - new Vector2(x, y));
                var share = shown / tile;
                mesh.Quad(new(place.X + x, place.Y + y, shown.X, shown.Y),
                    new(uv.X, uv.Y, uv.X + (uv.Z - uv.X) * share.X, uv.Y + (uv.W - uv.Y) * share.Y), colour);
            }
    }

    /// <summary>A triangle fan around the middle that starts at the top, for images that fill in a circle.</summary>
    static void Part(UiMesh mesh, Image image, Rect room, Vector4 uv)
    {
        if (image.Share <= 0) return;
        // Where the corners of the rectangle lie on the way round, as shares of a full turn.
        ReadOnlySpan<float> corners = [0.125f, 0.375f, 0.625f, 0.875f];
        int middle = Corner(Vector2.Zero), last = Corner(new(0, 1));
        foreach (float corner in corners)
            if (corner < image.Share) Next(corner);
        Next(image.Share);

        void Next(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            int next = Corner(new Vector2(sin, cos) / Math.Max(Math.Abs(sin), Math.Abs(cos)));
            mesh.Triangle(middle, last, next);
            last = next;
        }

        int Corner(Vector2 at)
        {
            var share = at / 2 + new Vector2(0.5f);
            return mesh.Add(new()
            {
                Position = new(room.Min + share * room.Size, 0),
                Colour = image.Colour,
                Uv0 = new(uv.X + (uv.Z - uv.X) * share.X, uv.Y + (uv.W - uv.Y) * share.Y, 0, 0),
            });
        }
    }
}
