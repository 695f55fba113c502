namespace Quorvik.Graphics;

/// <summary>Blurs a picture by replacing each pixel with the mean of four around it, several times with increasing distance.</summary>
sealed class FullScreenBlurPass : IDisposable
{
    static readonly NameId s_offset = "_offset";

    FullScreenBlurSettings m_settings = new();
    Material? m_material;
    RenderTexture? m_tmpRT1, m_tmpRT2;

    public void Setup(FullScreenBlurSettings settings, Material material) => (m_settings, m_material) = (settings, material);

    /// <summary>Stores the blurred copy in a global shader value. The picture itself is not changed.</summary>
    public void Execute(Painter painter)
    {
        Shader.Globals[FullScreenBlurHandler.FullScreenBlurTexture] = ExecutePass(InitPassData(painter.Current));
        Shader.Globals[FullScreenBlurHandler.FullScreenBlurHandleScale] = Vector4.One;
    }

    public void Dispose()
    {
        m_tmpRT1?.Dispose();
        m_tmpRT2?.Dispose();
        (m_tmpRT1, m_tmpRT2) = (null, null);
    }

    PassData InitPassData(Texture colourBuffer)
    {
        int width = Math.Max(1, colourBuffer.Width / m_settings.DownSample);
        int height = Math.Max(1, colourBuffer.Height / m_settings.DownSample);
        if ((m_tmpRT1?.Width, m_tmpRT1?.Height) != (width, height))
        {
            Dispose();
            (m_tmpRT1, m_tmpRT2) = (new(width, height), new(width, height));
        }
        return new(colourBuffer, m_tmpRT1!, m_tmpRT2!, m_material!, m_settings);
    }

    /// <summary>Returns the texture with the result.</summary>
    static RenderTexture ExecutePass(in PassData data)
    {
        var (last, next) = (data.TmpRT1, data.TmpRT2);
        Blit(data, data.ColourBuffer, last, 1.5f);
        for (int pass = 2; pass <= Math.Max(2, data.Settings.BlurPasses); pass++)
        {
            Blit(data, last, next, Math.Min(pass, data.Settings.BlurPasses) - 0.5f);
            (last, next) = (next, last);
        }
        return last;
    }

    static void Blit(in PassData data, Texture from, RenderTexture to, float offset)
    {
        data.Material[s_offset] = offset * data.Settings.BlurRadius;
        FullScreenBlurHandler.BlitFullScreenTriangle(from, to, data.Material);
    }

    readonly record struct PassData(
        Texture ColourBuffer, RenderTexture TmpRT1, RenderTexture TmpRT2, Material Material, FullScreenBlurSettings Settings);
}
