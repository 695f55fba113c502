namespace Game;

/// <summary>Shows whether the control beside it is pointed at, pressed, selected or locked.</summary>
sealed class LookOfState(Image face, Image ring) : Component, IControlLook
{
    readonly Colour m_plain = face.Colour;

    void IControlLook.OnState(ControlState state, bool atOnce)
    {
        ring.Enabled = state == ControlState.Selected;
        var colour = state switch
        {
            ControlState.Highlighted => Colour.Lerp(m_plain, Colour.White, 0.12f),
            ControlState.Pressed => Colour.Lerp(m_plain, Colour.Black, 0.15f),
            ControlState.Disabled => m_plain with { A = 0.45f },
            _ => m_plain,
        };
        Tween.StopAll(this);
        if (atOnce) face.Colour = colour;
        else Tween.To(() => face.Colour, value => face.Colour = value, colour, 0.11f).OwnedBy(this);
    }
}
