using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>A language in the list. Choosing it changes the language of the game at once.</summary>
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
        // The name is always shown in its own script, whatever the current language is.
        var label = words.Get<SmartTextPro>()!;
        label.LanguageOverride = language.Key;
        label.BidiSetting = BidiSetting.DetectFromText;
        return box;
    }

    /// <summary>Updates the mark of the current language.</summary>
    public void Refresh() => m_selected.Active = IsCurrent;

    async Task OnClick()
    {
        using (new BlockingAsyncScope(showDelay: 0)) await LocalisationManager.Instance.ChangeLanguage(m_language);
        LocalisationManager.Instance.SaveLanguageSetting();
        await LanguageSelectPopup.ExplainDamagedLanguage();
    }
}
