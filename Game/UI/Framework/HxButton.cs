using Quorvik.UI;

/// <summary>The game's button: it can be heard.</summary>
class HxButton : SuperButton
{
    /// <summary>Other sounds than those of all buttons; an empty name is silence.</summary>
    public string PressedSound { get; init; } = UiSounds.ButtonPressed;
    public string ReleasedSound { get; init; } = UiSounds.ButtonReleased;

    public override void OnPointerDown(PointerEvent e)
    {
        if (Interactable && e.Button == PointerButton.Primary) UiSounds.Play(PressedSound);
        base.OnPointerDown(e);
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (Interactable) UiSounds.Play(ReleasedSound);
        base.OnPointerClick(e);
    }

    public override void OnSubmit()
    {
        if (Interactable) UiSounds.Play(ReleasedSound);
        base.OnSubmit();
    }
}
