namespace Content;

/// <summary>
/// Creates a texture with details that the simplified mesh lacks, for all horses and levels of detail. Red and green tilt the normal, blue
/// is the ambient light in hollows, alpha the direction of the hair, or the growth rings on hooves.
/// </summary>
static class HorseRelief
{
    public static Texture Draw(HorseModel model)
    {
        var sheet = model.Sheet;
        var texture = new Texture(sheet.Size, sheet.Size, Format.Rgba8, mips: true, linear: true) { Name = "Horse/Relief",
            Wrap = Wrap.Clamp };
        byte[] pixels = new byte[sheet.Size * sheet.Size * 4];
        for (int i = 0; i < pixels.Length; i += 4) (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (128, 128, 230, 128);
        sheet.Paint((texel, island, place, normal, tangent) =>
        {
            var (fine, surface) = Felt(place, normal);
            var along = tangent.AsVector3();
            pixels[texel * 4] = Byte(Vector3.Dot(fine, along) * 0.5f + 0.5f);
            pixels[texel * 4 + 1] = Byte(Vector3.Dot(fine, Vector3.Cross(normal, along)) * tangent.W * 0.5f + 0.5f);
            pixels[texel * 4 + 2] = Byte(Openness(surface, fine) * Unshaded(surface));
            pixels[texel * 4 + 3] = Byte(model.PartOf(island) is HorsePart.Hoof or HorsePart.Sole ? Growth(place) : Hairs(place));
        });
        pixels.CopyTo(texture.Pixels());
        return texture;
    }

    /// <summary>
    /// Returns how much ambient light reaches a place. Folds at the legs are lighter than those of the head, as they open when the horse
    /// moves.
    /// </summary>
    static float Openness(Vector3 p, Vector3 normal) =>
        float.Lerp(0.45f * Sdf.Ramp(1.5f, 1.3f, p.Y), 1, Field.Openness(HorseBody.Distance, p, normal));

    /// <summary>
    /// Returns a darkening factor: slight between muscles, strong in nostrils, between the lips and around the eyes, where the mesh has no
    /// real depth.
    /// </summary>
    static float Unshaded(Vector3 p)
    {
        p.X = MathF.Abs(p.X);
        var head = HorseHead.ToHead(p);
        float face = HorseHead.Share(p), nostril = Sdf.Ramp(0.006f, -0.001f, HorseHead.Nostril(head));
        float around = 0;
        foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
            around += HorseMuscles.Height(p + way * 0.035f) / 4;
        float crease = Math.Clamp((around - HorseMuscles.Height(p)) * 34, -0.07f, 0.15f);
        return float.Lerp(0.94f - crease, (1 - 0.9f * nostril) * (1 - 0.7f * HorseHead.Mouth(head)) * (1 - 0.85f * Lashes(head)), face);
    }

    static float Lashes(Vector3 head)
    {
        float lid = HorseHead.BetweenLids(head), above = Sdf.Ramp(-0.2f, 0.6f, HorseHead.OnEye(head).Y);
        return Vector3.Distance(head, HorseHead.Eye) > 0.05f ? 0 : Sdf.Ramp(0.65f, 0.9f, lid) * Sdf.Ramp(1.45f + 0.25f * above, 1.1f, lid);
    }

    /// <summary>Fine streaks, running back and down on the trunk and straight down on the legs.</summary>
    static float Hairs(Vector3 p)
    {
        Vector3 trunk = new(p.X * 150, (p.Y - 0.6f * p.Z) * 150, (p.Z + 0.6f * p.Y) * 26), leg = p * new Vector3(170, 26, 170);
        return float.Lerp(Noise.Smooth(leg), Noise.Smooth(trunk), Sdf.Ramp(0.75f, 0.95f, p.Y));
    }

    /// <summary>Horizontal rings.</summary>
    static float Growth(Vector3 p) => Sdf.Ramp(0.64f, 0.24f, Noise.Cloud(p * new Vector3(9, 160, 9), 3));

    /// <summary>
    /// Returns the exact normal and position near a point of the mesh. If they are too far apart, those of the mesh are used.
    /// </summary>
    static (Vector3 Normal, Vector3 Place) Felt(Vector3 place, Vector3 normal)
    {
        var surface = place;
        for (int i = 0; i < 4; i++) surface -= normal * Math.Clamp(HorseBody.Distance(surface), -0.006f, 0.006f);
        // The normal is smoothed more on the body than on head and legs, as otherwise the joins of its solids would be visible in
        // reflections.
        float flesh = (1 - HorseHead.Share(place)) * Sdf.Ramp(0.65f, 0.9f, place.Y) * Sdf.Ramp(1.9f, 1.8f, place.Y);
        var fine = Field.Normal(HorseBody.Distance, surface, 0.0015f + 0.011f * flesh);
        return (surface - place).Length() > 0.015f || Vector3.Dot(fine, normal) < 0.3f ? (normal, place) : (fine, surface);
    }

    static byte Byte(float x) => (byte)Math.Clamp(x * 255 + 0.5f, 0, 255);
}
