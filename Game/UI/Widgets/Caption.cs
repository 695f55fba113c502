using Quorvik.Localisation;

/// <summary>
/// A label for a control that only shows an icon. It appears when the mouse is over it, when it is selected by keys or gamepad, or while a
/// finger rests on it.
/// </summary>
sealed class Caption(LocalisedValue text) : Component, IPointerEnter, IPointerExit
{
    static Caption? s_pointed;

    public LocalisedValue Text { get; set; } = text;

    /// <summary>The caption is placed beside this box instead of the control; for controls with a key below them.</summary>
    public Box? Around { get; set; }

    /// <summary>The caption of the current control, or null.</summary>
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
    /// <summary>Adds a caption to a control that only shows an icon.</summary>
    public static Box Captioned(this Box control, LocalisedValue text)
    {
        control.Add(new Caption(text));
        return control;
    }

    /// <summary>Puts a control above its key hint, and lets its caption appear below both.</summary>
    public static Box AboveKey(this Box control, Box key)
    {
        var both = new Box("Door") { new Column { Spacing = Gap.Hair, Alignment = Align.Top }, control, key };
        control.Get<Caption>()?.Around = both;
        return both;
    }

    public static Box Captioned(this Box control, string key) => control.Captioned(Words.Of(key));
}
