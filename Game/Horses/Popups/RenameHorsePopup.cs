using Quorvik.Localisation;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Gives a horse another name. Names of the game's own lists are good as they are, all others are checked.</summary>
sealed class RenameHorsePopup : HxWindow<HorseModel>
{
    public const int HORSE_NAME_CHAR_LIMIT = 20;

    readonly SmartTextInputField m_nameInputField;
    readonly Box m_title = Ui.PopupTitle(Words.Of("stables.rename.title", ""));
    readonly HashSet<string> m_translatedNames = [];
    string m_currentName = "", m_lastRandomName = "";
    bool m_isConfirming;

    RenameHorsePopup(SmartTextInputField field) => m_nameInputField = field;

    [Scene("RenameHorsePopup")]
    static void Build(Scene scene)
    {
        var field = Ui.TextField("", Words.Of("stables.rename.placeholder"), out var input, HORSE_NAME_CHAR_LIMIT);
        var popup = new RenameHorsePopup(input);
        input.OnEndEdit += _ => popup.OnEditEnd();
        scene.AddPopup(popup, Ui.Popup(popup.m_title,
            [
                Ui.Text(Words.Of("stables.rename.body")),
                new Box("Name")
                {
                    new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, field,
                    Ui.IconButton("refresh", popup.RandomiseNameOnClick, "Another idea"),
                },
            ],
            [
                Ui.Button(Words.Of("BUTTON_BACK"), popup.Close, "Back"),
                Ui.MainButton(Words.Of("stables.rename.confirm"), popup.ConfirmOnClick, "Keep the name"),
            ]));
    }

    [Tour("RenameHorsePopup", From = "StablesScreen")]
    static object Horse() => PlayerHorseManager.Instance.GetCurrentRidingHorse()!;

    public static void Launch(HorseModel horse) => FlowManager.Instance.TriggerWithContext("RenameHorsePopup", horse);

    public void RandomiseNameOnClick()
    {
        // One round at most: there may be no other name.
        for (int i = 0; i < NameGenerator.Instance.AllNameKeys.Count; i++)
        {
            string name = NameGenerator.Instance.GetRandomHorseName();
            if (name.Length == 0 || name == m_currentName) continue;
            m_nameInputField.SetTextWithoutNotify(m_currentName = m_lastRandomName = name);
            return;
        }
    }

    /// <summary>An empty field shows the name again.</summary>
    public void OnEditEnd()
    {
        string name = Clean(m_nameInputField.Text);
        if (name.Length > 0) m_currentName = name;
        m_nameInputField.SetTextWithoutNotify(m_currentName);
    }

    public void ConfirmOnClick() => Confirm().Forget();

    protected override Task Fill(HorseModel horse)
    {
        m_title.Get<LocaliseSmartText>()!.UpdateParameters(horse.HorseName);
        m_nameInputField.SetTextWithoutNotify(m_currentName = m_lastRandomName = horse.HorseName);
        m_translatedNames.Clear();
        foreach (string key in NameGenerator.Instance.AllNameKeys) m_translatedNames.Add(LocalisationManager.Instance.Translate(key));
        return Task.CompletedTask;
    }

    /// <summary>The player can type at once.</summary>
    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        Focus.Select(m_nameInputField.Owner);
    }

    async Task Confirm()
    {
        string name = Clean(m_nameInputField.Text);
        if (name.Length == 0 || m_isConfirming) return;
        m_isConfirming = true;
        try
        {
            var horse = Context;
            m_currentName = name;
            bool isKnown = name == m_lastRandomName || m_translatedNames.Contains(name);
            if (!isKnown && !await VelqorUtils.ValidateUserInputText(name)) return;
            // The player may have left meanwhile.
            if (Focused != this || Context != horse) return;
            horse.HorseName = name;
            GameSaveManager.Instance.Save();
            Close();
        }
        finally { m_isConfirming = false; }
    }

    /// <summary>Without what nobody can see.</summary>
    static string Clean(string text) => string.Concat(text.Where(letter => !char.IsControl(letter))).Trim();
}
