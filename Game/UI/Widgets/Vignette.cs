/// <summary>A white texture that is transparent in the middle and gets denser towards the corners.</summary>
static class Vignette
{
    const int Side = 64;

    /// <param name="clear">The radius of the transparent part; 1 is the distance from the centre to an edge.</param>
    /// <param name="fade">The distance from there to the opaque part.</param>
    public static Texture Build(float clear, float fade)
    {
        var texture = new Texture(Side, Side) { Name = "Vignette", Wrap = Wrap.Clamp };
        var pixels = texture.Pixels();
        pixels.Fill(255);
        for (int i = 0; i < Side * Side; i++)
        {
            var at = new Vector2(i % Side + 0.5f, i / Side + 0.5f) / Side * 2 - Vector2.One;
            float share = Math.Clamp((at.Length() - clear) / fade, 0, 1);
            pixels[i * 4 + 3] = (byte)(share * share * (3 - 2 * share) * 255);
        }
        texture.Apply();
        return texture;
    }
}
