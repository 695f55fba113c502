using Quorvik.Localisation;

/// <summary>
/// Shows a text that names controls of the device in use. If there is a text `key.pad` or `key.touch`, it is used instead of `key`. The
/// text's parameters are the player's keys or gamepad buttons in the order of <see cref="RidingKeys.All"/>: {0} is faster, {4} the sharp
/// turn.
/// </summary>
sealed class ControlWords(LocaliseSmartText text) : AControlLabel
{
    LocalisedValue m_words;

    public void SetText(LocalisedValue words)
    {
        m_words = words;
        Refresh();
    }

    public static LocalisedValue Of(string key)
    {
        bool isPad = Input.LastDevice == DeviceKind.Pad;
        string own = key + (isPad ? ".pad" : Input.LastDevice == DeviceKind.Touch ? ".touch" : "");
        if (LocalisationManager.Instance.TryTranslate(own, out _)) key = own;
        if (!HxPlayerInput.Exists) return key;
        return new(key, [.. RidingKeys.All.Select(control =>
            isPad ? PadButtons.Label(RidingKeys.GetPad(control.Action)) : RidingKeys.NameOf(control.Action, control.Key))]);
    }

    protected override void Refresh()
    {
        if (m_words.IsValid()) text.SetText(m_words.Params == null ? Of(m_words.Key) : m_words);
    }
}
