namespace Engine;

/// <summary>
/// Draws distant trees as flat cards. The model is painted once from four sides, with colours and slopes, so that the cards are still lit
/// by the current sun.
/// </summary>
sealed class FarCard
{
    const int Side = 256, Sides = 4;
    const VertexParts Parts = VertexParts.Uv2 | VertexParts.Uv3;
    static readonly NameId s_mainTex = "_MainTex", s_slopes = "_Slopes", s_size = "_Size";
    static readonly int[] s_corners = [0, 2, 1, 1, 2, 3];
    static readonly InstanceBuffer s_here = new();

    readonly InstanceLevel m_model;
    readonly Bounds m_shape;
    readonly Mesh m_cards = new();
    int m_room;
    readonly Material m_material = new("Land/FarCard");
    RenderTexture? m_colours, m_slopes;

    public FarCard(InstanceLevel model, Bounds shape) => (m_model, m_shape) = (model, shape);

    /// <summary>
    /// Reserves memory for this many cards, and already paints their picture: the graphics driver then works on it while the rest of the
    /// world is still loading.
    /// </summary>
    public void Expect(int cards)
    {
        m_cards.Reserve(Room(cards) * 4, Room(cards) * 6, Parts);
        m_room = 0;
        if (cards > 0 && Gpu.Device.Draws) Paint();
    }

    /// <summary>Writes all cards into one mesh, which is faster than drawing thousands of small ones.</summary>
    public void Draw(DrawList list, InstancePicks picks, float distance)
    {
        int count = picks.Count, fading = picks.FadingCount;
        if (count + fading == 0) return;
        MakeRoom(count + fading);
        Write(picks.Items, 0);
        Write(picks.Fading, count);
        m_cards.Apply(Parts);
        m_cards.SubMeshes.Clear();
        m_cards.SubMeshes.Add(new(0, (count + fading) * 6));
        Paint();
        s_here.Set([new(Matrix4x4.Identity, new(0, 0, 0, 1))]);
        list.Add(m_cards, 0, m_material, s_here, 0, 1, distance, fades: fading > 0);
    }

    /// <summary>Stores position and size, then rotation, brightness and fade of each card.</summary>
    void Write(ReadOnlySpan<Instance> items, int first)
    {
        var places = m_cards.Uv(2)[(first * 4)..];
        var looks = m_cards.Uv(3)[(first * 4)..];
        for (int i = 0; i < items.Length; i++)
        {
            ref readonly var item = ref items[i];
            float size = MathF.Sqrt(item.X.Y * item.X.Y + item.Y.Y * item.Y.Y + item.Z.Y * item.Z.Y);
            places.Slice(i * 4, 4).Fill(new(item.X.W, item.Y.W, item.Z.W, size));
            looks.Slice(i * 4, 4).Fill(new(item.X.X, item.Z.X, item.Own.X, item.Own.W));
        }
    }

    /// <summary>The whole buffer is sent in every frame, so it only grows in small steps.</summary>
    static int Room(int cards) => (cards + 255) / 256 * 256;

    void MakeRoom(int cards)
    {
        if (cards <= m_room) return;
        m_room = Room(cards);
        m_cards.Resize(m_room * 4, m_room * 6, Parts);
        for (int i = 0; i < m_room; i++)
            for (int k = 0; k < 6; k++) m_cards.Indices[i * 6 + k] = (uint)(i * 4 + s_corners[k]);
        m_cards.Apply();
    }

    /// <summary>The width and height of the painted picture, in metres.</summary>
    float Size => 1.04f * MathF.Max(m_shape.Max.Y, 2 * MathF.Max(
        MathF.Max(m_shape.Max.X, -m_shape.Min.X), MathF.Max(m_shape.Max.Z, -m_shape.Min.Z)));

    /// <summary>Paints what is missing or was painted at a lower quality.</summary>
    void Paint()
    {
        if (m_colours is not { IsCoarse: false })
        {
            m_colours?.Dispose();
            m_material[s_size] = Size;
            // The transparent part has the colour of leaves, so that the edges don't become dark in smaller mipmaps.
            m_material[s_mainTex] = m_colours = Paint(slopes: false, Colour.Hex(0x6B7842, 0));
        }
        // The lowest quality doesn't use the slopes, which need as much memory as the colours.
        if (Quality.Shading == 0 || m_slopes is { IsCoarse: false }) return;
        m_slopes?.Dispose();
        m_material[s_slopes] = m_slopes = Paint(slopes: true, new(0.5f, 0.7f, 0.85f, 0.75f));
    }

    RenderTexture Paint(bool slopes, Colour empty)
    {
        // Paints into a temporary target with depth; the card itself needs none, which halves its memory.
        var easel = RenderTexture.Rent(Side * Sides, Side, depthBits: 24);
        var painter = Painter.Into(easel, empty);
        for (int side = 0; side < Sides; side++)
        {
            painter.Area(new(side * Side, 0, Side, Side));
            var towards = Angles.Yaw(side * 90);
            var eye = Vector3.Transform(new Vector3(0, Size / 2, 100), towards);
            painter.View(Projections.View(eye, towards * Angles.Yaw(180)), Projections.Flat(Size / 2, 1, 50, 150));
            m_model.Paint(painter, slopes);
        }
        // Shrinking the finished picture keeps the treetops as dense as they are in the model.
        var picture = new RenderTexture(easel.Width, easel.Height, mipLevels: 5);
        Gpu.Device.Copy(easel.Finished, easel.Whole, picture.Target, picture.Whole, smooth: picture.Whole != easel.Whole, depth: false);
        easel.Return();
        picture.BuildMips();
        return picture;
    }
}
