using Quorvik.UI;

/// <summary>Plays sounds while the player types into the text field of the same object.</summary>
sealed class HxInputTextListener(string textChangeSfx = UiSounds.Typing) : Component
{
    protected override void OnStart()
    {
        if (Owner.Get<SmartTextInputField>() is { } field) field.OnValueChanged += _ => UiSounds.Play(textChangeSfx);
    }
}
