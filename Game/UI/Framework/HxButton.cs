using Quorvik.UI;

/// <summary>The game's button: it can be heard.</summary>
class HxButton : SuperButton
{
    /// <summary>Other sounds than those of its type; an empty name is silence.</summary>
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
