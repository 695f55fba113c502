using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Asks for the player's name, in the first hour and from the settings.</summary>
sealed class RenameAvatarPopup : HxWindow
{
    public const int AVATAR_NAME_CHAR_LIMIT = 20;
    const float PortraitSize = 230;

    readonly SmartTextInputField m_inputField;
    readonly NameChoice m_name;
    readonly NPCPortraitSetupComposite m_pimsy = new();
    readonly LocaliseSmartText m_question;

    RenameAvatarPopup(SmartTextInputField field, LocaliseSmartText question)
    {
        (m_inputField, m_question) = (field, question);
        m_name = new(field, () => NameGenerator.Instance.GetRandomAvatarName());
    }

    /// <summary>In the first hour, the choice of a horse follows.</summary>
    static bool IsFirstName => PlayerHorseManager.Instance.GetOwnedHorses().Count == 0;

    [Scene("RenameAvatarPopup")]
    static void Build(Scene scene)
    {
        var field = Ui.TextField("", Words.Of("name.placeholder"), out var input, AVATAR_NAME_CHAR_LIMIT, ContentType.Name);
        input.OnValidateInput = LetterOfName;
        var question = Ui.Text(Words.Of(""), TextSize.Heading);
        var popup = new RenameAvatarPopup(input, question.Get<LocaliseSmartText>()!);
        var confirm = Ui.MainButton(Words.Of("name.confirm"), () => popup.ConfirmOnClick(IsFirstName), "Write it down", "edit");
        confirm.Add(new HxTutorialTarget("RenameAvatar_Confirm"));
        popup.m_name.ConfirmByEnter(confirm, () => popup.ConfirmOnClick(IsFirstName));
        var another = Ui.IconButton("dice", popup.RandomiseNameOnClick, "Another idea");
        another.Add(new HxTutorialTarget("RenameAvatar_Random"));
        scene.AddPopup(popup, Ui.Popup(Words.Of("name.title"),
            [
                new Box("Ledger")
                {
                    popup.m_pimsy, new Row { Spacing = Gap.Roomy, Alignment = Align.Centre }, NPCPortraitUI.Build(PortraitSize),
                    new Box("Line")
                    {
                        new Column { Spacing = Gap.Roomy, Alignment = Align.Left }, question,
                        new Box("Name") { new Row { Spacing = Gap.Tight, Alignment = Align.Left }, field, another },
                    },
                },
            ],
            [confirm]));
    }

    public void RandomiseNameOnClick() => m_name.Randomise();

    /// <summary>Only the first letter is capitalised automatically, because of names such as "von der Heide" and "McBride".</summary>
    static char LetterOfName(string text, int place, char letter)
    {
        char taken = LetterChecks.Validate(CharacterValidation.Name, text, place, letter);
        return place > 0 && char.IsLetter(letter) ? letter : taken;
    }

    /// <param name="ftue">Whether to continue with the choice of a horse.</param>
    public void ConfirmOnClick(bool ftue) => Confirm(ftue).Forget();

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        m_question.Key = IsFirstName ? "name.first" : "name.again";
        m_pimsy.Show(new(ConversationCharacter.Pimsy, NPCPortraitSetup.FACING_RIGHT, PortraitFrame.Standing, "Calm",
            NPCPortraitSetup.EYES_PLAYER_ID));
        m_name.Begin(GameState.Instance.PlayerAvatar.AvatarName);
    }

    protected override bool IsQuestion => true;

    protected override SceneObject? FirstSelected => m_inputField.Owner;

    /// <summary>Selects the text field, so that the player can type at once.</summary>
    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        Focus.Select(m_inputField.Owner);
    }

    async Task Confirm(bool ftue)
    {
        // The player may have left while the name was checked, or pressed the button twice.
        if (await m_name.Accept() is not { } name || Focused != this || FlowManager.Instance.IsTransitioning) return;
        var avatar = GameState.Instance.PlayerAvatar;
        if (name != avatar.AvatarName)
        {
            avatar.AvatarName = name;
            StringReplacementManager.Instance.RegisterStringReplacement(PlayerAvatarManager.NameTag, name, isStringKey: false);
        }
        HxVelqorManager.HxInstance.SetUserAlias(name);
        if (ftue) Trigger("FTUEChooseHorseScreen", true, HxFlowManager.TRANSITION_LOADING_SCREEN);
        else Close();
    }
}
