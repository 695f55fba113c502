using System.Globalization;
using Quorvik.UI;

/// <summary>The valley's ground, trees and grass.</summary>
sealed class CheatTerrainSubMenu : Component
{
    /// <summary>Moving the slider writes its number into the field, and whatever stands there is told to the action.</summary>
    public static void HookUpSliderEvent(Slider? slider, SmartTextInputField? inputField, Action<float> action)
    {
        if (slider == null || inputField == null) return;
        inputField.OnValueChanged = text => CheatUi.Tell(text, action);
        slider.Changed = value => inputField.Text = string.Create(CultureInfo.CurrentCulture, $"{value}");
    }

    /// <summary>Shows a value without telling anybody.</summary>
    public static void Show(Slider? slider, SmartTextInputField? inputField, float value)
    {
        if (slider == null || inputField == null) return;
        slider.SetSilently(value);
        inputField.SetTextWithoutNotify(string.Create(CultureInfo.InvariantCulture, $"{slider.Value}"));
    }
}
