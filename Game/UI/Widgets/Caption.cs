using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Says what a control is that shows only a picture: under the mouse, when keys or pad select it, or while a finger rests on it.
/// </summary>
sealed class Caption(LocalisedValue text) : Component, IPointerEnter, IPointerExit
{
    static Caption? s_pointed;

    public LocalisedValue Text => text;

    /// <summary>The one that the player is on; null for none.</summary>
    public static Caption? Current => Focus.ByKeys ? Focus.Selected?.Get<Caption>() : s_pointed;

    public void OnPointerEnter(PointerEvent e) => s_pointed = this;
    public void OnPointerExit(PointerEvent e) => Leave();

    protected override void OnDisable() => Leave();

    void Leave()
    {
        if (s_pointed == this) s_pointed = null;
    }

    [AtStart]
    static void Reset() => s_pointed = null;
}

static class CaptionExtensions
{
    /// <summary>Names a control that shows only a picture.</summary>
    public static Box Captioned(this Box control, LocalisedValue text)
    {
        control.Add(new Caption(text));
        return control;
    }

    public static Box Captioned(this Box control, string key) => control.Captioned(Words.Of(key));
}
