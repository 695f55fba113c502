/// <summary>Draws a seam around its rectangle or along it. Each stitch is drawn separately, as a texture would be stretched.</summary>
sealed class Stitches : Graphic
{
    const float Step = 11, HalfLength = 6, HalfWidth = 3;

    /// <summary>Radius of the seam's corners.</summary>
    public float Radius { get; init; }
    /// <summary>Draws a straight line along the middle instead.</summary>
    public bool IsStraight { get; init; }

    readonly Sprite m_stitch = Skin.Shape("stitch");

    protected override Texture? Texture => m_stitch.Texture;

    protected override void Fill(UiMesh mesh)
    {
        var room = Transform.Rect;
        float arc = Radius * MathF.PI / 2, wide = Math.Max(room.Width - 2 * Radius, 0), high = Math.Max(room.Height - 2 * Radius, 0);
        bool isUpright = room.Height > room.Width;
        float length = IsStraight ? Math.Max(room.Width, room.Height) : 2 * (wide + high) + 4 * arc;
        int count = Math.Max((int)MathF.Round(length / Step), 1);
        for (int i = 0; i < count; i++)
        {
            float at = length * (i + 0.5f) / count;
            if (!IsStraight) LayAround(mesh, room.Centre, new Vector2(wide, high) / 2, arc, at);
            else if (isUpright) AddStitch(mesh, new(room.Centre.X, room.Y + at), Vector2.UnitY);
            else AddStitch(mesh, new(room.X + at, room.Centre.Y), Vector2.UnitX);
        }
    }

    /// <summary>Draws the stitches counter-clockwise, beginning at the lower left.</summary>
    void LayAround(UiMesh mesh, Vector2 centre, Vector2 half, float arc, float at)
    {
        Vector2 along = Vector2.UnitX, outward = -Vector2.UnitY, side = new(half.X, half.Y);
        for (int corner = 0; corner < 4; corner++)
        {
            float straight = 2 * side.X;
            if (at <= straight)
            {
                AddStitch(mesh, centre + along * (at - side.X) + outward * (side.Y + Radius), along);
                return;
            }
            at -= straight;
            if (at <= arc)
            {
                var (sin, cos) = MathF.SinCos(at / Radius);
                AddStitch(mesh, centre + along * side.X + outward * side.Y + (outward * cos + along * sin) * Radius,
                    along * cos - outward * sin);
                return;
            }
            at -= arc;
            (along, outward, side) = (-outward, along, new(side.Y, side.X));
        }
    }

    void AddStitch(UiMesh mesh, Vector2 at, Vector2 along)
    {
        var (length, width, uv) = (along * HalfLength, new Vector2(-along.Y, along.X) * HalfWidth, m_stitch.OuterUv);
        var corner = new UiVertex { Colour = Colour };
        int first = Add(at - length - width, uv.X, uv.Y);
        Add(at - length + width, uv.X, uv.W);
        Add(at + length + width, uv.Z, uv.W);
        Add(at + length - width, uv.Z, uv.Y);
        mesh.Triangle(first, first + 1, first + 2);
        mesh.Triangle(first + 2, first + 3, first);

        int Add(Vector2 place, float u, float v)
        {
            (corner.Position, corner.Uv0) = (new(place, 0), new(u, v, 0, 0));
            return mesh.Add(corner);
        }
    }
}
