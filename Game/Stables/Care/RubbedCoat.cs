/// <summary>Remembers where the player has rubbed the mud and dust off a horse's coat, in a small texture for the coat's shader.</summary>
sealed class RubbedCoat(HorseTouch touch)
{
    const int Size = 128;
    /// <summary>The radius that the comb cleans, in metres.</summary>
    const float Reach = 0.17f;
    /// <summary>The share of the dirt that a metre of rubbing removes in the middle of the comb.</summary>
    const float PerMetre = 1.2f;

    readonly Texture m_rubbed = new(Size, Size, Format.R8, linear: true);
    /// <summary>For each pixel, the position on the skin. Both sides of the horse share the pixels, so X is never negative.</summary>
    readonly Vector3[] m_places = new Vector3[Size * Size];

    /// <summary>Starts again, also for another horse.</summary>
    public void Clear()
    {
        m_rubbed.Pixels().Clear();
        touch.Unwrap(m_places, Size);
        Show();
    }

    /// <summary>Removes dirt around the place that a ray hit.</summary>
    /// <param name="travel">The length of the movement in metres.</param>
    public void Rub(in Hit hit, float travel)
    {
        var middle = touch.AtRest(hit);
        middle.X = MathF.Abs(middle.X);
        var pixels = m_rubbed.Pixels();
        float reach = Reach * touch.Size;
        for (int i = 0; i < m_places.Length; i++)
        {
            float away = Vector3.Distance(m_places[i], middle) / reach;
            if (away >= 1) continue;
            float removed = MathF.Min(1, 2 * (1 - away)) * travel / touch.Size * PerMetre;
            pixels[i] = (byte)MathF.Min(byte.MaxValue, MathF.Ceiling(pixels[i] + removed * byte.MaxValue));
        }
        Show();
    }

    void Show()
    {
        m_rubbed.Apply();
        touch.Figure.Rubbed = m_rubbed;
    }
}
