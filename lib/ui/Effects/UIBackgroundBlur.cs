using Quorvik.Graphics;

namespace Quorvik.UI;

/// <summary>
/// Fills the graphic on the same object with a blurred picture of what is behind it. Its canvas, or one below that, must create this
/// picture: see FullScreenBlurRenderFeature.
/// </summary>
public sealed class UIBackgroundBlur : AMaterialEffect
{
    static readonly NameId s_tint = "_BlurTint", s_vertexAlpha = "VERTEX_ALPHA_IS_TRANSPARENCY";

    /// <summary>The alpha value determines how strong the blur is.</summary>
    public Colour BlurTint { get; set => Change(ref field, value); } = Colour.White;

    /// <summary>True lets the effect fade together with the canvas groups above the graphic.</summary>
    public bool VertexAlphaIsTransparency { get; set => Change(ref field, value); }

    /// <summary>Only the shape of the graphic remains, so any shader can be replaced.</summary>
    private protected override string ShaderFor(Material material) => "Graphics/Backdrop";

    private protected override void Write(Material material)
    {
        material[s_tint] = BlurTint;
        material[s_vertexAlpha] = VertexAlphaIsTransparency;
    }

    protected override void OnEnable()
    {
        FullScreenBlurHandler.Instance.PushBlurUsage();
        base.OnEnable();
    }

    protected override void OnDisable()
    {
        if (FullScreenBlurHandler.Exists) FullScreenBlurHandler.Instance.PopBlurUsage();
        base.OnDisable();
    }
}
