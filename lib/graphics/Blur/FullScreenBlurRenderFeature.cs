namespace Quorvik.Graphics;

/// <summary>
/// Makes a blurred copy of all that is drawn so far: every pixel becomes the mean of four around it, again and again and farther
/// apart. The copy is for the shaders of whoever shows it; the picture itself stays sharp.
/// </summary>
public sealed class FullScreenBlurRenderFeature : RenderFeature
{
    const string KAWASE_BLUR_SHADER = "Graphics/KawaseBlur";
    static readonly NameId s_offset = "_offset";

    Material? m_material;
    RenderTexture? m_tmpRT1, m_tmpRT2;

    public FullScreenBlurSettings Settings { get; set; } = new();

    protected override void Draw(Painter painter, Camera? camera)
    {
        if (!FullScreenBlurHandler.Exists || !FullScreenBlurHandler.Instance.ShouldRenderBlurPass) return;
        m_material ??= new(KAWASE_BLUR_SHADER);
        Texture picture = painter.Current;
        Resize(picture.Width / Settings.DownSample, picture.Height / Settings.DownSample);

        var (last, next) = (m_tmpRT1!, m_tmpRT2!);
        Blit(picture, last, 1.5f);
        for (int pass = 2; pass <= Math.Max(2, Settings.BlurPasses); pass++)
        {
            Blit(last, next, pass - 0.5f);
            (last, next) = (next, last);
        }
        Shader.Globals[FullScreenBlurHandler.FullScreenBlurTexture] = last;
        Shader.Globals[FullScreenBlurHandler.FullScreenBlurHandleScale] = Vector4.One;
    }

    void Blit(Texture from, RenderTexture to, float offset)
    {
        m_material![s_offset] = offset * Settings.BlurRadius;
        Painter.Over(to).Fill(m_material, from);
    }

    void Resize(int width, int height)
    {
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        if (m_tmpRT1 != null && (m_tmpRT1.Width, m_tmpRT1.Height) == (width, height)) return;
        m_tmpRT1?.Dispose();
        m_tmpRT2?.Dispose();
        (m_tmpRT1, m_tmpRT2) = (new(width, height), new(width, height));
    }
}
