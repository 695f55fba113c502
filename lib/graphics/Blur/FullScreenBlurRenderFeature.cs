namespace Quorvik.Graphics;

/// <summary>Creates a blurred copy of the picture so far, while it is in use.</summary>
public sealed class FullScreenBlurRenderFeature : RenderFeature, IDisposable
{
    const string KAWASE_BLUR_SHADER = "Graphics/KawaseBlur";

    readonly FullScreenBlurPass m_fullScreenBlurPass = new();
    Material? m_material;
    bool m_isMissed;

    public FullScreenBlurSettings Settings { get; set; } = new();

    public void Dispose() => m_fullScreenBlurPass.Dispose();

    protected override void Draw(Painter painter, Camera? camera) => AddRenderPasses(painter);

    void AddRenderPasses(Painter painter)
    {
        if (!FullScreenBlurHandler.Exists || !FullScreenBlurHandler.Instance.ShouldRenderBlurPass) return;
        if (SetupRenderPasses()) m_fullScreenBlurPass.Execute(painter);
    }

    bool SetupRenderPasses()
    {
        if (LoadMaterial()) m_fullScreenBlurPass.Setup(Settings, m_material!);
        else if (!m_isMissed)
        {
            m_isMissed = true;
            Journal.Write(Severity.Error, $"{GetType().Name}.AddRenderPasses(): Missing material. {Name} render pass will not be added. "
                + "Check for missing reference in the renderer resources.");
        }
        return !m_isMissed;
    }

    bool LoadMaterial() => !(m_material ??= new(KAWASE_BLUR_SHADER)).Shader.IsMissing;
}
