/// <summary>Blurs all that lies below a window, by making it small and large again.</summary>
sealed class WindowBlur : RenderFeature
{
    const int Steps = 3;

    readonly RenderTexture[] m_smaller = new RenderTexture[Steps];

    protected override void Draw(Painter painter, Camera? camera)
    {
        // The lowest quality leaves it at the dark.
        if (Quality.Current == 0) return;
        Texture picture = painter.Current;
        int width = picture.Width, height = picture.Height;
        for (int i = 0; i < Steps; i++)
        {
            width = Math.Max(1, width / 2);
            height = Math.Max(1, height / 2);
            m_smaller[i] = RenderTexture.Rent(width, height);
            Painter.Over(m_smaller[i]).Copy(i == 0 ? picture : m_smaller[i - 1]);
        }
        for (int i = Steps - 1; i > 0; i--) Painter.Over(m_smaller[i - 1]).Copy(m_smaller[i]);
        painter.Copy(m_smaller[0]);
        foreach (var texture in m_smaller) texture.Return();
    }
}
