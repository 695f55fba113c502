using Quorvik.UI;

/// <summary>Can be heard while the player types into the field beside it.</summary>
sealed class HxInputTextListener(string textChangeSfx = UiSounds.Typing) : Component
{
    protected override void OnStart()
    {
        if (Owner.Get<SmartTextInputField>() is { } field) field.OnValueChanged += _ => UiSounds.Play(textChangeSfx);
    }
}
