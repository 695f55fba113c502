namespace Game;

/// <summary>Paints coats into textures, layer by layer, on the graphics card. Layers blend as the eye sees them.</summary>
static class CoatPainter
{
    const int Size = 1024, MipLevels = 8;

    /// <summary>How many islands each part has.</summary>
    static readonly int[] s_islands = [1, 1, 4, 4, 4, 2, 2, 2];
    static readonly Vector4[] s_channels = [Vector4.UnitX, Vector4.UnitY, Vector4.UnitZ, Vector4.UnitW];
    static readonly Dictionary<HorseCoat, (RenderTexture Texture, int Wearers)> s_painted = [];
    static HorseCoat? s_lastWorn;

    /// <summary>Call it while frames are drawn, from the starts to the late updates. Horses with the same coat share it.</summary>
    public static RenderTexture Take(HorseCoat coat)
    {
        var (texture, wearers) = s_painted.TryGetValue(coat, out var known) ? known : (Paint(coat), 0);
        s_painted[coat] = (texture, wearers + 1);
        return texture;
    }

    /// <summary>The last one is kept: a horse that leaves one screen is usually in the next.</summary>
    public static void GiveBack(HorseCoat coat)
    {
        if (!s_painted.TryGetValue(coat, out var known)) return;
        s_painted[coat] = (known.Texture, known.Wearers - 1);
        if (known.Wearers > 1 || coat == s_lastWorn) return;
        if (s_lastWorn != null && s_painted[s_lastWorn].Wearers == 0 && s_painted.Remove(s_lastWorn, out var old)) old.Texture.Dispose();
        s_lastWorn = coat;
    }

    [AtStart]
    static void Reset()
    {
        s_painted.Clear();
        s_lastWorn = null;
    }

    static RenderTexture Paint(HorseCoat coat)
    {
        var texture = new RenderTexture(Size, Size, mipLevels: MipLevels);
        var hide = Bundle.Get<Mesh>("Horse/Hide");
        // Bare texture takes the coat's colour, or the smaller mipmaps would draw the seams.
        var painter = Painter.Into(texture, Colour.Hex(coat.Layers().First().Colour) with { A = 0 });
        var brush = new Material("Horse/Layer") { ["_ColorMask"] = 14 };
        foreach (var layer in coat.Layers())
            if (layer.Coverage > 0 && layer.WithinCoverage > 0) painter.Draw(hide, PartOf(layer), Dipped(brush, layer), Matrix4x4.Identity);
        Polish(painter, hide);
        texture.BuildMips();
        return texture;
    }

    /// <summary>Alpha keeps how wet or polished a place is.</summary>
    static void Polish(Painter painter, Mesh hide)
    {
        var brush = new Material("Horse/Layer") { ["_ColorMask"] = 1, ["_SrcBlend"] = 1, ["_DstBlend"] = 0 };
        for (int which = 0; which < 4; which++)
            painter.Draw(hide, PartOf(HorsePart.Hoof, which), Dipped(brush, new(0, 0.3f)), Matrix4x4.Identity);
        for (int which = 0; which < 2; which++) painter.Draw(hide, PartOf(HorsePart.Eye, which), Dipped(brush, new(0)), Matrix4x4.Identity);
    }

    static Material Dipped(Material brush, in CoatLayer layer)
    {
        brush["_Colour"] = Colour.Hex(layer.Colour) with { A = layer.Opacity };
        brush["_MaskMap"] = MapOf(layer.Mask);
        brush["_MaskChannel"] = s_channels[(int)layer.Mask % 4];
        brush["_WithinMap"] = MapOf(layer.Within);
        brush["_WithinChannel"] = s_channels[(int)layer.Within % 4];
        brush["_Reach"] = new Vector4(layer.Coverage, layer.Soft, layer.WithinCoverage, layer.WithinSoft);
        return brush;
    }

    static Texture MapOf(CoatMask mask) => Bundle.Get<Texture>($"Horse/Masks{(int)mask / 4}");

    static int PartOf(in CoatLayer layer) => layer.Part is { } part ? PartOf(part, layer.Which) : 0;
    static int PartOf(HorsePart part, int which) => 1 + s_islands.AsSpan(0, (int)part).ToArray().Sum() + which;
}
