using Quorvik.UI;

/// <summary>A button with sounds.</summary>
class HxButton : SuperButton
{
    /// <summary>Replaces the default sounds of the button type; an empty name means no sound.</summary>
    public string? PressedSound { get; init; }
    public string? ReleasedSound { get; init; }

    public override void OnPointerDown(PointerEvent e)
    {
        if (Interactable && e.Button == PointerButton.Primary) AudioManager.PlayOnButtonPressedAudio(Type, PressedSound);
        base.OnPointerDown(e);
    }

    public override void OnPointerClick(PointerEvent e)
    {
        if (Interactable) AudioManager.PlayOnButtonReleasedAudio(Type, ReleasedSound);
        base.OnPointerClick(e);
    }

    public override void OnSubmit()
    {
        if (Interactable) AudioManager.PlayOnButtonReleasedAudio(Type, ReleasedSound);
        base.OnSubmit();
    }
}
