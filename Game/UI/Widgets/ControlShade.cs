/// <summary>Shows the state of a slider or text field on its surface, like that of a button.</summary>
sealed class ControlShade(string surface, Image face, Image ring) : Component, IControlLook
{
    readonly Sprite?
        m_normal = face.Sprite,
        m_hover = Skin.SurfaceSprite(surface, "hover"),
        m_pressed = Skin.SurfaceSprite(surface, "pressed");

    void IControlLook.OnState(ControlState state, bool atOnce)
    {
        ring.Enabled = state == ControlState.Selected;
        face.Sprite = state switch { ControlState.Highlighted => m_hover, ControlState.Pressed => m_pressed, _ => m_normal };
        face.Colour = Colour.White with { A = state == ControlState.Disabled ? 0.45f : 1 };
    }
}
