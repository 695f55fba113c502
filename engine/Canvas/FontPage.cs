namespace Engine;

/// <summary>Letters packed in rows; what has a place keeps it.</summary>
sealed class FontPage() : Texture(Side, Side, Format.R8, linear: true)
{
    const int Side = 2048;

    int m_x, m_y, m_rowHeight;

    public bool TryAdd(LetterField field, out RectInt place)
    {
        if (m_x + field.Width > Side) (m_x, m_y, m_rowHeight) = (0, m_y + m_rowHeight, 0);
        place = new(m_x, m_y, field.Width, field.Height);
        if (m_y + field.Height > Side || field.Width > Side) return false;
        m_x += field.Width;
        m_rowHeight = Math.Max(m_rowHeight, field.Height);
        field.Write(Pixels(), Side, place);
        Apply(place);
        return true;
    }

    public Vector4 Uv(RectInt place) =>
        new Vector4(place.X, place.Y, place.X + place.Width, place.Y + place.Height) / Side;
}
