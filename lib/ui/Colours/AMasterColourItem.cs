namespace Quorvik.UI;

/// <summary>Paints something in a colour of the palette, and again whenever another set of overrides counts.</summary>
public abstract class AMasterColourItem(string masterColourKey, float defaultAlpha) : Component
{
    public string MasterColourKey { get; private set; } = masterColourKey;
    /// <summary>For colours that leave it to their user.</summary>
    public float DefaultAlpha { get; private set; } = defaultAlpha;

    public void SetColour(string masterColourKey, float defaultAlpha)
    {
        (MasterColourKey, DefaultAlpha) = (masterColourKey, defaultAlpha);
        UpdateColour();
    }

    public void UpdateColour()
    {
        if (MasterColourKey == "" || MasterColourList.Instance is not { } palette) return;
        var colour = palette.GetColour(MasterColourKey);
        UpdateColour(colour.OverrideAlpha ? colour.Colour : colour.Colour with { A = DefaultAlpha });
    }

    protected abstract void UpdateColour(Colour colour);

    protected override void OnEnable()
    {
        UpdateColour();
        MasterColourList.Instance?.OverrideSetChanged += UpdateColour;
    }

    protected override void OnDisable() => MasterColourList.Instance?.OverrideSetChanged -= UpdateColour;
}

/// <summary>Paints a picture or a text, the one beside it unless another is given.</summary>
public sealed class MasterColourUIGraphic(string masterColourKey = "", float defaultAlpha = 1, Graphic? target = null)
    : AMasterColourItem(masterColourKey, defaultAlpha)
{
    protected override void UpdateColour(Colour colour) => (target ?? Owner.Get<Graphic>())?.Colour = colour;
}

/// <summary>Paints the beginning of the gradient beside it.</summary>
public sealed class MasterColourGradientStart(string masterColourKey, float defaultAlpha = 1)
    : AMasterColourItem(masterColourKey, defaultAlpha)
{
    protected override void UpdateColour(Colour colour) => Owner.Get<UIGradient>()?.StartColour = colour;
}

/// <summary>Paints the end of the gradient beside it.</summary>
public sealed class MasterColourGradientEnd(string masterColourKey, float defaultAlpha = 1)
    : AMasterColourItem(masterColourKey, defaultAlpha)
{
    protected override void UpdateColour(Colour colour) => Owner.Get<UIGradient>()?.EndColour = colour;
}

/// <summary>Paints the shadow of the text beside it.</summary>
public sealed class MasterColourShadowOrOutline(string masterColourKey, float defaultAlpha = 1)
    : AMasterColourItem(masterColourKey, defaultAlpha)
{
    protected override void UpdateColour(Colour colour) => Owner.Get<SmartTextShadow>()?.EffectColor = colour;
}

/// <summary>Paints the particles beside it.</summary>
public sealed class MasterColourParticleSystem(string masterColourKey, float defaultAlpha = 1)
    : AMasterColourItem(masterColourKey, defaultAlpha)
{
    protected override void UpdateColour(Colour colour)
    {
        if (Owner.Get<ParticleEffect>() is { } effect) effect.ColourA = effect.ColourB = colour;
    }
}

/// <summary>Paints a material of the thing beside it, by a value of its shader.</summary>
public sealed class MasterColourRenderer(string masterColourKey, string propertyName = "_Colour", int materialIndex = 0)
    : AMasterColourItem(masterColourKey, 1)
{
    protected override void UpdateColour(Colour colour) =>
        Owner.Get<Renderer>()?.Override(new PropertySet { [propertyName] = colour }, materialIndex);
}
