using Quorvik.Core;

namespace Quorvik.Graphics;

/// <summary>Counts who shows a blurred picture of what lies below; while nobody does, none is made.</summary>
public sealed class FullScreenBlurHandler : SimpleSingleton<FullScreenBlurHandler>
{
    public static readonly NameId
        FullScreenBlurTexture = "_FullScreenBlurTex",
        FullScreenBlurHandleScale = "_FullScreenBlurHandleScale";

    int m_counter;

    public bool ShouldRenderBlurPass => m_counter > 0;

    public void PushBlurUsage() => m_counter++;
    public void PopBlurUsage() => m_counter--;

    /// <summary>Fills a texture with another one, by way of a shader.</summary>
    public static void BlitFullScreenTriangle(Texture source, RenderTexture destination, Material material) =>
        Painter.Over(destination).Fill(material, source);
}
