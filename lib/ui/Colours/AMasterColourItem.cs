namespace Quorvik.UI;

/// <summary>
/// Sets the colour of a component from the palette and updates it when the override set changes. By default the target is a component on
/// the same object.
/// </summary>
public abstract class AMasterColourItem<T>(string masterColourKey, float defaultAlpha, T? target = null) : Component where T : class
{
    public string MasterColourKey { get; private set; } = masterColourKey;
    /// <summary>The alpha for colours that don't define one themselves.</summary>
    public float DefaultAlpha { get; private set; } = defaultAlpha;

    public void SetColour(string masterColourKey, float defaultAlpha)
    {
        (MasterColourKey, DefaultAlpha) = (masterColourKey, defaultAlpha);
        UpdateColour();
    }

    public void UpdateColour()
    {
        if (MasterColourKey == "" || MasterColourList.Instance is not { } palette || (target ?? Owner.Get<T>()) is not { } painted) return;
        var colour = palette.GetColour(MasterColourKey);
        UpdateColour(painted, colour.OverrideAlpha ? colour.Colour : colour.Colour with { A = DefaultAlpha });
    }

    protected abstract void UpdateColour(T target, Colour colour);

    protected override void OnEnable()
    {
        UpdateColour();
        MasterColourList.Instance?.OverrideSetChanged += UpdateColour;
    }

    protected override void OnDisable() => MasterColourList.Instance?.OverrideSetChanged -= UpdateColour;
}

/// <summary>Sets the colour of an image or text.</summary>
public sealed class MasterColourUIGraphic(string masterColourKey = "", float defaultAlpha = 1, Graphic? target = null)
    : AMasterColourItem<Graphic>(masterColourKey, defaultAlpha, target)
{
    protected override void UpdateColour(Graphic target, Colour colour) => target.Colour = colour;
}

/// <summary>Sets the start colour of a gradient. This game doesn't use it.</summary>
public sealed class MasterColourGradientStart(string masterColourKey, float defaultAlpha = 1)
    : AMasterColourItem<UIGradient>(masterColourKey, defaultAlpha)
{
    protected override void UpdateColour(UIGradient target, Colour colour) => target.StartColour = colour;
}

/// <summary>Sets the end colour of a gradient. This game doesn't use it.</summary>
public sealed class MasterColourGradientEnd(string masterColourKey, float defaultAlpha = 1)
    : AMasterColourItem<UIGradient>(masterColourKey, defaultAlpha)
{
    protected override void UpdateColour(UIGradient target, Colour colour) => target.EndColour = colour;
}

/// <summary>Sets the colour of a text's shadow. This game doesn't use it.</summary>
public sealed class MasterColourShadowOrOutline(string masterColourKey, float defaultAlpha = 1)
    : AMasterColourItem<SmartTextShadow>(masterColourKey, defaultAlpha)
{
    protected override void UpdateColour(SmartTextShadow target, Colour colour) => target.EffectColor = colour;
}

/// <summary>Sets the colour of particles. This game doesn't use it.</summary>
public sealed class MasterColourParticleSystem(string masterColourKey, float defaultAlpha = 1)
    : AMasterColourItem<ParticleEffect>(masterColourKey, defaultAlpha)
{
    protected override void UpdateColour(ParticleEffect target, Colour colour) => target.ColourA = target.ColourB = colour;
}

/// <summary>Sets a colour property in the material of a renderer. This game doesn't use it.</summary>
public sealed class MasterColourRenderer(string masterColourKey, string propertyName = "_Colour", int materialIndex = 0)
    : AMasterColourItem<Renderer>(masterColourKey, 1)
{
    protected override void UpdateColour(Renderer target, Colour colour) =>
        target.Override(new PropertySet { [propertyName] = colour }, materialIndex);
}
