namespace Engine;

/// <summary>A texture with letters packed in rows. A letter keeps its place. The pixels are kept on the graphics card only.</summary>
/// <param name="make">Renders a letter again, for a new window.</param>
sealed class FontPage(int height, Func<ushort, LetterField?> make) : Texture(Side, height, Format.R8, linear: true)
{
    const int Side = 2048;

    readonly List<(ushort Letter, RectInt Place)> m_letters = [];
    readonly List<(LetterField Field, RectInt Place)> m_new = [];
    int m_x, m_y, m_rowHeight;

    public bool TryAdd(ushort letter, LetterField field, out RectInt place)
    {
        if (m_x + field.Width > Width) (m_x, m_y, m_rowHeight) = (0, m_y + m_rowHeight, 0);
        place = new(m_x, m_y, field.Width, field.Height);
        if (m_y + field.Height > Height || field.Width > Width) return false;
        m_x += field.Width;
        m_rowHeight = Math.Max(m_rowHeight, field.Height);
        m_letters.Add((letter, place));
        if (Gpu.Device.Draws) m_new.Add((field, place));
        return true;
    }

    public Vector4 Uv(RectInt place) =>
        new Vector4(place.X, place.Y, place.X + place.Width, place.Y + place.Height) / new Vector4(Width, Height, Width, Height);

    private protected override void Lose()
    {
        base.Lose();
        if (m_new.Count == m_letters.Count) return;
        m_new.Clear();
        foreach (var (letter, place) in m_letters) m_new.Add((make(letter)!, place));
    }

    private protected override void Prepare()
    {
        base.Prepare();
        if (m_new.Count == 0) return;
        var device = Gpu.Device;
        // Clears the memory of the card, because the space between the letters has to be empty.
        if (m_new.Count == m_letters.Count)
        {
            uint target = device.NewTarget(Handle, Shape, 0, 1);
            device.Clear(target, new(0, 0, Width, Height), Vector4.Zero, depth: false);
            device.FreeTarget(target);
        }
        foreach (var (field, place) in m_new) device.SendPixels(Handle, Shape, 0, place, field.Pixels, place.Width);
        m_new.Clear();
    }
}
