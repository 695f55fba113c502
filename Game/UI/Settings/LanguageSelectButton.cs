using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>One language in the list; choosing it changes the whole game at once.</summary>
sealed class LanguageSelectButton : Component
{
    const float TickSize = 32;

    readonly string m_language;
    readonly Box m_selected = new("Chosen")
    {
        new LayoutElement { LeaveOut = true }, Skin.Ring("secondary", "chosen"),
        new Box("Tick", Pin.At(Align.Right, TickSize, TickSize, -Gap.Base)) { Skin.Picture(Skin.Icon("tick")) },
    };

    LanguageSelectButton(string language) => m_language = language;

    public bool IsCurrent => LocalisationManager.Instance.CurrentLanguage == m_language;

    public static Box Build(LanguageDetails language, out LanguageSelectButton button)
    {
        button = new(language.Key);
        var chosen = button;
        var box = Ui.Button("", () => chosen.OnClick().Forget(), language.Key);
        box.Get<HxButton>()!.ClearContent();
        box.Add(button);
        box.Add(button.m_selected);
        box.Add(Ui.Label(language.Title).As(out var words));
        // Its own letters, whatever the language of the game is.
        var label = words.Get<SmartTextPro>()!;
        label.LanguageOverride = language.Key;
        label.BidiSetting = BidiSetting.DetectFromText;
        return box;
    }

    /// <summary>Shows whether it is the chosen one.</summary>
    public void Refresh() => m_selected.Active = IsCurrent;

    async Task OnClick()
    {
        UIInput.Disable(true, "LanguageSelectButton");
        // Mostly it is done before anybody sees that there is something to wait for.
        GenericLoadingPopup.Instance.Show(new(ShowDelay: 0.3f));
        try { await LocalisationManager.Instance.ChangeLanguage(m_language); }
        finally
        {
            GenericLoadingPopup.Instance.Hide();
            UIInput.Disable(false, "LanguageSelectButton");
        }
        LocalisationManager.Instance.SaveLanguageSetting();
        await LanguageSelectPopup.TellDamage();
    }
}
