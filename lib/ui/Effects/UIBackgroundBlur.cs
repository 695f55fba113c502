using Quorvik.Graphics;

namespace Quorvik.UI;

/// <summary>
/// Fills the graphic beside it with a blurred picture of what lies below. Its canvas, or one further down, has to make that picture:
/// see FullScreenBlurRenderFeature.
/// </summary>
public sealed class UIBackgroundBlur : AMaterialEffect
{
    static readonly NameId s_tint = "_BlurTint", s_vertexAlpha = "VERTEX_ALPHA_IS_TRANSPARENCY";

    /// <summary>Its alpha tells how much of the blur shows.</summary>
    public Colour BlurTint { get; set => Change(ref field, value); } = Colour.White;

    /// <summary>The graphic fades with the groups around it.</summary>
    public bool VertexAlphaIsTransparency { get; set => Change(ref field, value); }

    /// <summary>Nothing is left of the graphic but its shape.</summary>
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
