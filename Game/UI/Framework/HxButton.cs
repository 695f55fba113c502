using Quorvik.UI;

/// <summary>A button with sounds.</summary>
class HxButton : SuperButton
{
    /// <summary>Replaces the default sounds of the button type; an empty name means no sound.</summary>
    public string? PressedSound { get; init; }
    public string? ReleasedSound { get; init; }

    protected override void OnPressed() => AudioManager.PlayOnButtonPressedAudio(Type, PressedSound);
    protected override void OnReleased() => AudioManager.PlayOnButtonReleasedAudio(Type, ReleasedSound);
}
