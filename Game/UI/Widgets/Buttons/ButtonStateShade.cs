using Quorvik.UI;

/// <summary>Makes the face of a button lighter under the pointer, darker when pressed, and pale when it is locked.</summary>
sealed class ButtonStateShade(Image face, Image shade) : SuperButtonVisualHandler
{
    const float Seconds = 0.11f;

    readonly Colour m_face = face.Colour;

    public override void OnSelectionStateChanged(SelectionState state, int buttonType, bool immediate)
    {
        Tween.StopAll(this);
        face.Colour = (state & SelectionState.Disabled) != 0 ? m_face with { A = m_face.A * 0.45f } : m_face;
        var colour = (state & SelectionState.Pressed) != 0 ? new Colour(0.35f, 0.2f, 0.05f, 0.2f)
            : (state & SelectionState.Highlighted) != 0 ? new Colour(1, 0.9f, 0.7f, 0.16f)
            : shade.Colour with { A = 0 };
        if (immediate) Show(colour);
        else if (colour != shade.Colour) Tween.To(() => shade.Colour, Show, colour, Seconds).OwnedBy(this);
    }

    void Show(Colour colour)
    {
        shade.Colour = colour;
        shade.Enabled = colour.A > 0;
    }
}
