using Quorvik.UI;

/// <summary>A toggle with sounds.</summary>
class HxToggle : SuperToggle
{
    /// <summary>Replaces the default sounds of the toggle type; an empty name means no sound.</summary>
    public string? PressedSound { get; init; }
    public string? ReleasedSound { get; init; }

    protected override void OnPressed() => AudioManager.PlayOnButtonPressedAudio(Type, PressedSound);
    protected override void OnReleased() => AudioManager.PlayOnButtonReleasedAudio(Type, ReleasedSound);
}
