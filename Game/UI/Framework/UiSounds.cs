/// <summary>The sounds of the interface, by the names they have in the sound bundle; one that is missing is silence.</summary>
static class UiSounds
{
    public const string
        PopupPositive = "PopupPositive", PopupNegative = "PopupNegative",
        ButtonPressed = "ButtonPressed", ButtonReleased = "ButtonReleased", Typing = "Typing";

    public static void Play(string name) => Audio.Once(Bundle.Find<SoundEvent>(name));
}
