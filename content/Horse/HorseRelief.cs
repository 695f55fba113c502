namespace Content;

/// <summary>
/// What the thinned mesh no longer shows, kept as a texture for all horses and all levels of detail:
/// red and green lean the normal, blue is the light that reaches a hollow.
/// </summary>
static class HorseRelief
{
    public static Texture Draw(Sheet sheet)
    {
        var texture = new Texture(sheet.Size, sheet.Size, Format.Rgba8, mips: true, linear: true) { Name = "Horse/Relief", Wrap = Wrap.Clamp };
        byte[] pixels = new byte[sheet.Size * sheet.Size * 4];
        for (int i = 0; i < pixels.Length; i += 4) (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (128, 128, 230, 255);
        sheet.Paint((texel, place, normal, tangent) =>
        {
            var (fine, surface) = Felt(place, normal);
            var along = tangent.AsVector3();
            pixels[texel * 4] = Byte(Vector3.Dot(fine, along) * 0.5f + 0.5f);
            pixels[texel * 4 + 1] = Byte(Vector3.Dot(fine, Vector3.Cross(normal, along)) * tangent.W * 0.5f + 0.5f);
            pixels[texel * 4 + 2] = Byte(Field.Openness(HorseBody.Distance, surface, fine));
        });
        pixels.CopyTo(texture.Pixels());
        return texture;
    }

    /// <summary>The true normal and place beside a point of the mesh; where they lie too far apart, the mesh is right.</summary>
    static (Vector3 Normal, Vector3 Place) Felt(Vector3 place, Vector3 normal)
    {
        var surface = place;
        for (int i = 0; i < 4; i++) surface -= normal * Math.Clamp(HorseBody.Distance(surface), -0.006f, 0.006f);
        var fine = Field.Normal(HorseBody.Distance, surface, 0.0015f);
        return (surface - place).Length() > 0.015f || Vector3.Dot(fine, normal) < 0.3f ? (normal, place) : (fine, surface);
    }

    static byte Byte(float x) => (byte)Math.Clamp(x * 255 + 0.5f, 0, 255);
}
