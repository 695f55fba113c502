using Quorvik.TreeFlowManager;

/// <summary>Asks whether the player wants reminders. The caller handles the answer and closes the popup.</summary>
sealed class EnableNotificationsPopup : HxWindow
{
    const float PortraitSize = 240;
    static readonly Listeners<Action<bool>> s_chosen = new();

    readonly NPCPortraitSetup m_portraitSetup = new(ConversationCharacter.Pimsy, NPCPortraitSetup.FACING_RIGHT, PortraitFrame.Standing,
        "Smile", NPCPortraitSetup.EYES_PLAYER_ID);
    readonly NPCPortraitSetupComposite m_portraitComposite = new();
    bool m_hasAnswered;

    /// <summary>The argument is true for yes.</summary>
    public static event Action<bool>? OnEnableOptionChosen { add => s_chosen.Add(value); remove => s_chosen.Remove(value); }

    public static void Launch() => FlowManager.Instance.ReliableTrigger("EnableNotificationsPopup");

    [Scene("EnableNotificationsPopup")]
    static void Build(Scene scene)
    {
        var popup = new EnableNotificationsPopup();
        var (yes, no) = (Ui.MainButton(Words.Of("reminders.yes"), popup.EnableOnClick, "Yes", "bell"),
            Ui.Button(Words.Of("reminders.no"), popup.DeclineOnClick, "No"));
        yes.Add(new HxTutorialTarget("EnableNotifications_Yes"));
        no.Add(new HxTutorialTarget("EnableNotifications_No"));
        var words = Ui.Text(Words.Of("reminders.body"), TextSize.Heading, Align.Left);
        words.Add(new LayoutElement { Preferred = new(420, -1) });
        scene.AddPopup(popup, Ui.Popup(Words.Of("reminders.title"),
            [
                new Box("Question")
                {
                    popup.m_portraitComposite, new Row { Spacing = Gap.Roomy, Alignment = Align.Centre }, NPCPortraitUI.Build(PortraitSize),
                    words,
                },
            ],
            [no, yes]));
    }

    public void EnableOnClick() => Answer(true);
    public void DeclineOnClick() => Answer(false);

    protected override async Task OnShow(FlowContext context)
    {
        m_hasAnswered = false;
        await base.OnShow(context);
        m_portraitComposite.Show(m_portraitSetup);
    }

    void Answer(bool isYes)
    {
        if (m_hasAnswered) return;
        m_hasAnswered = true;
        // Without a listener, the popup closes itself.
        if (s_chosen.All == null) Close();
        else s_chosen.All(isYes);
    }
}
