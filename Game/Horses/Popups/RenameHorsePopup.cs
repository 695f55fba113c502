/*
 * Lets the player type a name for a horse or roll a random one, and saves it. Fill starts the
 * NameChoice with the present name; the dice button, the confirm button and Enter all work through
 * that same object, which shares the text field. Confirm waits for Accept and writes the name only
 * if one came back and this popup still has focus with the same horse; otherwise it leaves the
 * horse as it was.
 */
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Renames a horse. Random names are accepted as they are, typed ones are checked by a filter.</summary>
sealed class RenameHorsePopup : HxWindow<HorseModel>
{
    public const int HORSE_NAME_CHAR_LIMIT = 20;

    readonly SmartTextInputField m_nameInputField;
    readonly NameChoice m_name;
    readonly Box m_title = Ui.PopupTitle(Words.Of("stables.rename.title", ""));

    RenameHorsePopup(SmartTextInputField field) =>
        (m_nameInputField, m_name) = (field, new(field, () => NameGenerator.Instance.GetRandomHorseName()));

    [Scene("RenameHorsePopup")]
    static void Build(Scene scene)
    {
        var field = Ui.TextField("", Words.Of("stables.rename.placeholder"), out var input, HORSE_NAME_CHAR_LIMIT);
        var popup = new RenameHorsePopup(input);
        var confirm = Ui.MainButton(Words.Of("stables.rename.confirm"), popup.ConfirmOnClick, "Keep the name");
        // Wired after the button is made, because it needs the button, and the button needs the
        // popup's handler.
        popup.m_name.ConfirmByEnter(confirm, popup.ConfirmOnClick);
        scene.AddPopup(popup, Ui.Popup(popup.m_title,
            [
                Ui.Text(Words.Of("stables.rename.body")),
                new Box("Name")
                {
                    new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, field,
                    Ui.IconButton("dice", popup.RandomiseNameOnClick, "Another idea"),
                },
            ],
            [Ui.Button(Words.Of("BUTTON_BACK"), popup.Close, "Back"), confirm]));
    }

    [Tour("RenameHorsePopup", From = "StablesScreen")]
    static object Horse() => PlayerHorseManager.Instance.GetCurrentRidingHorse()!;

    public static void Launch(HorseModel horse) => FlowManager.Instance.TriggerWithContext("RenameHorsePopup", horse);

    public void RandomiseNameOnClick() => m_name.Randomise();
    public void ConfirmOnClick() => Confirm().Forget();

    protected override Task Fill(HorseModel horse)
    {
        m_title.Get<LocaliseSmartText>()!.UpdateParameters(horse.HorseName);
        m_name.Begin(horse.HorseName);
        return Task.CompletedTask;
    }

    protected override bool IsQuestion => true;

    protected override SceneObject? FirstSelected => m_nameInputField.Owner;

    /// <summary>Selects the text field, so that the player can type at once.</summary>
    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        Focus.Select(m_nameInputField.Owner);
    }

    async Task Confirm()
    {
        // Remembered from before the wait: if the popup has meanwhile been opened for another
        // horse, Context differs and the name isn't given to the wrong one.
        var horse = Context;
        // The player may have closed the popup while the name was checked.
        if (await m_name.Accept() is not { } name || Focused != this || Context != horse) return;
        // Both the text replacements and the model get the name before Save, so that the save
        // comes after the whole change.
        StringReplacementManager.Instance.RenameHorse(horse, name);
        horse.HorseName = name;
        GameSaveManager.Instance.Save();
        Close();
    }
}
