using Quorvik.Core;

namespace Quorvik.Graphics;

/// <summary>Counts the users of the blurred picture; it is only created while there are any.</summary>
public sealed class FullScreenBlurHandler : SimpleSingleton<FullScreenBlurHandler>
{
    public static readonly NameId
        FullScreenBlurTexture = "_FullScreenBlurTex",
        FullScreenBlurHandleScale = "_FullScreenBlurHandleScale";

    int m_counter;

    public bool ShouldRenderBlurPass => m_counter > 0;

    public void PushBlurUsage() => m_counter++;
    public void PopBlurUsage() => m_counter--;

    /// <summary>Draws one texture into another with a material.</summary>
    public static void BlitFullScreenTriangle(Texture source, RenderTexture destination, Material material) =>
        Painter.Over(destination).Fill(material, source);
}
