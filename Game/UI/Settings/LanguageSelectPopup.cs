using Quorvik.Localisation;
using Quorvik.TreeFlowManager;

/// <summary>Lets the player choose a language. Each is shown by its own name.</summary>
sealed class LanguageSelectPopup : HxWindow
{
    readonly List<LanguageSelectButton> m_buttons = [];
    readonly Box m_title = Ui.PopupTitle(Words.Of("settings.language.title", ""));
    Box m_list = null!;

    [Scene("LanguageSelectPopup")]
    static void Build(Scene scene)
    {
        var popup = new LanguageSelectPopup();
        scene.AddPopup(popup, Ui.Popup(popup.m_title,
            [
                new Box("Picture")
                {
                    new LayoutElement { Preferred = new(72) }, new Image { KeepAspect = true, TakesPointers = false },
                    new LocaliseSprite { Key = "settings.language.picture" },
                },
                Ui.ScrollColumn(Ui.Tall, out popup.m_list),
            ],
            [Ui.Button(Words.Of("BUTTON_BACK"), popup.Close)]));
    }

    public static void Launch() => FlowManager.Instance.ReliableTrigger("LanguageSelectPopup");

    /// <summary>If the file of the chosen language is damaged, explains why the game uses another one.</summary>
    public static async Task ExplainDamagedLanguage()
    {
        if (LocalisationManager.Instance.DamagedLanguage is not { } damaged) return;
        string spoken = LocalisationManager.Instance.CurrentLanguageDetails.Title;
        await GenericMessagePopup.Instance.ShowMessage(new()
        {
            HeaderKey = "language.damaged_title", MessageKey = "language.damaged_body", ContinueKey = "BUTTON_OK", PlayNegativeSFX = true,
            MessageValues = [LocalisationManager.GetLanguageDetails(damaged).Title, spoken],
        });
    }

    protected override SceneObject? FirstSelected => m_buttons.Find(static button => button.IsCurrent)?.Owner;

    protected override async Task OnShow(FlowContext context)
    {
        m_buttons.Clear();
        m_list.DestroyChildren();
        foreach (string language in LocalisationManager.Instance.SupportedLanguages.Order(new LanguageSorter()))
        {
            m_list.Add(LanguageSelectButton.Build(LocalisationManager.GetLanguageDetails(language), out var button));
            m_buttons.Add(button);
        }
        OnLanguageChanged();
        await base.OnShow(context);
        var current = m_buttons.Find(button => button.IsCurrent);
        if (current == null) return;
        // Until the next frame, the list has no size yet, nor the wider spacing for fingers.
        await Loop.NextFrame();
        m_list.GetAbove<ScrollView>()!.Show((RectTransform)current.Transform);
    }

    protected override void OnLanguageChanged()
    {
        m_title.Get<LocaliseSmartText>()!.UpdateParameters(LocalisationManager.Instance.CurrentLanguageDetails.Title);
        foreach (var button in m_buttons) button.Refresh();
    }

    /// <summary>Sorts languages by their own names.</summary>
    sealed class LanguageSorter : IComparer<string>
    {
        public int Compare(string? x, string? y) => string.CompareOrdinal(NameOf(x), NameOf(y));

        static string NameOf(string? language) => LocalisationManager.GetLanguageDetails(language!).SortTitle;
    }
}
