using Quorvik.TreeFlowManager;
using InputType = Quorvik.RateGame.IRateGameFlow.InputType;

namespace Hx.RateGame;

/// <summary>The popup with two characters who ask how the player likes the game.</summary>
sealed class RateGamePopup : HxWindow
{
    const float PortraitSize = 260;

    /// <summary>The expressions of the characters for each question.</summary>
    static readonly Dictionary<RateGameState, RateGameNPCPortraitData> s_npcPortraitStates = new()
    {
        [RateGameState.RateGame] = new(Zephine("Smile"), Pimsy("Calm")),
        [RateGameState.ThumbsUp] = new(Zephine("Laugh"), Pimsy("Smile")),
        [RateGameState.ThumbsDown] = new(Zephine("Worried"), Pimsy("Surprised")),
    };

    readonly Box m_bodyText = Ui.Text(Words.Of("rate.having_fun"), TextSize.Heading);
    readonly Box m_rateGameButtons, m_thumbsUpButtons, m_thumbsDownButtons;
    readonly NPCPortraitSetupComposite m_npcPortraitOne = new(), m_npcPortraitTwo = new();
    InputType m_input = InputType.None;

    RateGamePopup()
    {
        m_rateGameButtons = Ui.Buttons(
            Ui.Button(Words.Of("rate.no"), ButtonNo, "ThumbsDown"), Ui.MainButton(Words.Of("rate.yes"), ButtonYes, "ThumbsUp", "heart"));
        m_thumbsUpButtons = Ui.Buttons(
            Ui.Button(Words.Of("rate.skip"), ButtonNo, "Skip"), Ui.MainButton(Words.Of("rate.rate"), ButtonYes, "Rate", "star"));
        m_thumbsDownButtons = Ui.Buttons(
            Ui.Button(Words.Of("rate.skip"), ButtonNo, "Skip"), Ui.Button(Words.Of("rate.rate"), ButtonYes, "Rate", "star"),
            Ui.MainButton(Words.Of("rate.feedback"), ButtonOther, "SendFeedback", "mail"));
    }

    enum RateGameState { RateGame, ThumbsUp, ThumbsDown }

    public bool IsOpen { get; private set; }

    [Scene("RateGamePopup")]
    static void Build(Scene scene)
    {
        var popup = new RateGamePopup();
        scene.AddPopup(popup, Ui.Popup("rate.title",
        [
            new Box("Portraits")
            {
                new Row { Spacing = Gap.Wide, Alignment = Align.Centre },
                Portrait(popup.m_npcPortraitOne), Portrait(popup.m_npcPortraitTwo),
            },
            popup.m_bodyText,
        ],
        [popup.m_rateGameButtons, popup.m_thumbsUpButtons, popup.m_thumbsDownButtons]));
    }

    public Task<InputType> PromptLikeGame() => Prompt("rate.having_fun", m_rateGameButtons, RateGameState.RateGame);
    public Task<InputType> PromptRateGame() => Prompt("rate.great_review", m_thumbsUpButtons, RateGameState.ThumbsUp);
    public Task<InputType> PromptGiveFeedback() => Prompt("rate.sorry_tell_us_more", m_thumbsDownButtons, RateGameState.ThumbsDown);

    public async Task ClosePrompt()
    {
        ShowOnly(null);
        await Loop.NextFrame();
    }

    public void ButtonYes() => m_input = InputType.Yes;
    public void ButtonNo() => m_input = InputType.No;
    public void ButtonOther() => m_input = InputType.Other;

    protected override Task OnBeforeShow(FlowContext context)
    {
        IsOpen = true;
        ShowOnly(m_rateGameButtons);
        ShowNPCStates(RateGameState.RateGame);
        return base.OnBeforeShow(context);
    }

    protected override Task OnHide(FlowContext context)
    {
        IsOpen = false;
        return base.OnHide(context);
    }

    protected override void OnDestroy()
    {
        IsOpen = false;
        base.OnDestroy();
    }

    /// <summary>Asks a question. Cancelled if the player closes the popup without an answer.</summary>
    async Task<InputType> Prompt(string bodyKey, Box buttons, RateGameState state)
    {
        m_bodyText.Get<LocaliseSmartText>()!.Key = bodyKey;
        ShowOnly(buttons);
        ShowNPCStates(state);
        m_input = InputType.None;
        await Loop.Until(() => m_input != InputType.None || !IsOpen);
        return m_input != InputType.None ? m_input : throw new OperationCanceledException();
    }

    void ShowOnly(Box? buttons)
    {
        foreach (var set in (Box[])[m_rateGameButtons, m_thumbsUpButtons, m_thumbsDownButtons]) set.Active = set == buttons;
    }

    void ShowNPCStates(RateGameState state)
    {
        m_npcPortraitOne.Show(s_npcPortraitStates[state].NPCOneSetup);
        m_npcPortraitTwo.Show(s_npcPortraitStates[state].NPCTwoSetup);
    }

    static Box Portrait(NPCPortraitSetupComposite composite)
    {
        var portrait = NPCPortraitUI.Build(PortraitSize);
        portrait.Add(composite);
        return portrait;
    }

    static NPCPortraitSetup Zephine(string expression) => new(ConversationCharacter.Zephine, NPCPortraitSetup.FACING_RIGHT,
        PortraitFrame.Standing, expression, NPCPortraitSetup.EYES_PLAYER_ID);

    static NPCPortraitSetup Pimsy(string expression) => new(ConversationCharacter.Pimsy, NPCPortraitSetup.FACING_LEFT,
        PortraitFrame.Standing, expression, NPCPortraitSetup.EYES_PLAYER_ID);

    readonly record struct RateGameNPCPortraitData(NPCPortraitSetup NPCOneSetup, NPCPortraitSetup NPCTwoSetup);
}
