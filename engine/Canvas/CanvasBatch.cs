namespace Engine;

/// <summary>One draw call of a canvas: consecutive shapes that share material and clip.</summary>
sealed class CanvasBatch
{
    const int LessOrEqual = 4;

    static readonly NameId[] s_textures =
        ["_MainTex", "_Texture1", "_Texture2", "_Texture3", "_Texture4", "_Texture5", "_Texture6", "_Texture7"];
    static readonly NameId s_clip = "_Clip", s_fading = "_ClipFading", s_softness = "_ClipSoftness", s_depthTest = "_ZTest";

    /// <summary>
    /// How many textures one draw may use. Without a graphics card, several simple draws are cheaper than one with many textures.
    /// </summary>
    static int Most => Gpu.Device.IsSoftware ? 1 : s_textures.Length;

    readonly List<Texture?> m_textures = [];
    Material m_material = null!;
    CanvasClip? m_clip;

    /// <summary>The material, with all values that were written to its source until now.</summary>
    public Material Current
    {
        get
        {
            Masks.Follow(m_material);
            return m_material;
        }
    }

    /// <summary>Values that apply to this draw only.</summary>
    public PropertySet Values { get; } = new();

    public void Begin(Material material, CanvasClip? clip)
    {
        (m_material, m_clip) = (material, clip);
        m_textures.Clear();
    }

    /// <summary>Adds a shape to this draw and returns the index of its texture; false when the shape needs a draw of its own.</summary>
    public bool Takes(Material material, Texture? texture, CanvasClip? clip, out int place)
    {
        place = m_textures.IndexOf(texture);
        if (material != m_material || clip != m_clip) return false;
        if (place >= 0) return true;
        place = m_textures.Count;
        if (place > 0 && (place == Most || !CanvasMaterials.TakesManyTextures(material))) return false;
        m_textures.Add(texture);
        return true;
    }

    /// <summary>Writes the values of this draw. In the world it also tests the depth, so that nearer things hide the canvas.</summary>
    public void Finish(bool inWorld)
    {
        Values.Clear();
        for (int i = 0; i < m_textures.Count; i++)
            if (m_textures[i] is { } texture) Values[s_textures[i]] = texture;
        if (inWorld) Values[s_depthTest] = LessOrEqual;
        if (m_clip is not { } clip) return;
        Values[s_clip] = Sides(clip.Area);
        Values[s_fading] = Sides(clip.Fading);
        Values[s_softness] = new Vector4(Vector2.Max(clip.Softness, new(0.001f)), 0, 0);
    }

    static Vector4 Sides(Rect rect) => new(rect.Min, rect.Max.X, rect.Max.Y);
}
