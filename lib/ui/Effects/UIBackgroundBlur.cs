using Quorvik.Graphics;

namespace Quorvik.UI;

/// <summary>
/// Fills the graphic beside it with a blurred picture of what lies below. Its canvas, or one further down, has to make that picture:
/// see FullScreenBlurRenderFeature.
/// </summary>
public sealed class UIBackgroundBlur : CanvasPart, IMaterialHook
{
    static readonly NameId s_tint = "_BlurTint", s_vertexAlpha = "VERTEX_ALPHA_IS_TRANSPARENCY";

    readonly Material m_material = new("Graphics/Backdrop");

    /// <summary>Its alpha tells how much of the blur shows.</summary>
    public Colour BlurTint
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            m_material[s_tint] = value;
        }
    } = Colour.White;

    /// <summary>The graphic fades with the groups around it.</summary>
    public bool VertexAlphaIsTransparency { get; init; }

    Material IMaterialHook.Change(Material material)
    {
        // Masks leave their mark there.
        m_material.CopyFrom(material);
        m_material[s_tint] = BlurTint;
        m_material[s_vertexAlpha] = VertexAlphaIsTransparency;
        return m_material;
    }

    protected override void OnEnable()
    {
        FullScreenBlurHandler.Instance.PushBlurUsage();
        Owner.Get<Graphic>()?.MarkMaterial();
    }

    protected override void OnDisable()
    {
        if (FullScreenBlurHandler.Exists) FullScreenBlurHandler.Instance.PopBlurUsage();
        Owner.Get<Graphic>()?.MarkMaterial();
    }
}
