using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>
/// Three riders stand together: the player waves, one cheers, and one claps. Then come rewards, and perhaps a better rank.
/// </summary>
sealed partial class FlagChaseResultsScreen : HxWindow<FlagChaseResultsScreen.ContextData>
{
    /// <summary>Real seconds until everybody stands as they should.</summary>
    const float Settling = 1;
    const int LastOnStage = 3;

    IDisposable? m_view;
    ResultsFlowState m_flowState;
    AFlagChaseRaceAgent? m_leftAgent, m_rightAgent;
    int m_starIncrementsEarned;
    bool m_animationEnded;

    public enum ResultsFlowState { Results, Rewards, CommunityRewards, CommunityLevelup, Exit }

    /// <param name="TotalTime">In seconds.</param>
    /// <param name="PlayerPlacement">1 is the first.</param>
    /// <param name="ResultsSetup">Null when there is no race to show.</param>
    public sealed record ContextData(float TotalTime, int FlagsCollected, int TotalCheckPoints, bool NewPersonalBest, int PlayerPlacement,
        CourseResultsSetup? ResultsSetup)
    {
        /// <summary>It would keep the whole valley in memory: the screen gives it up when it closes.</summary>
        public CourseResultsSetup? ResultsSetup { get; set; } = ResultsSetup;
    }

    static FlagChaseManager Races => FlagChaseManager.Instance;
    static NPCChallengerManager Challengers => NPCChallengerManager.Instance;
    static FlagChaseToyManager? Chase => GameplaySystemsManager.GetSystem<FlagChaseToyManager>();
    static FlagChaseRaceDef Race => Races.CurrentCourseData.Race;

    public ResultsFlowState FlowState => m_flowState;

    public void NextOnClick()
    {
        if (FlowManager.Instance.IsTransitioning) return;
        if (m_flowState == ResultsFlowState.Exit) Races.ExitFlagChase();
        else if (m_flowState == ResultsFlowState.Results)
        {
            // A second press finds the rewards on their way.
            m_flowState = ResultsFlowState.Rewards;
            Races.ConfirmFlagChaseEnd();
        }
    }

    /// <summary>All stars at once.</summary>
    public void SkipOnClick()
    {
        if (m_animationEnded) return;
        if (Challengers.HasCurrentChallenge)
            m_challengerStarGroupUI.ShowImmediate(m_starIncrementsEarned, Challengers.GetCurrentChallengerStarGoal());
        else m_starGroupUI.Show(m_starIncrementsEarned, animate: false);
        OnStarAnimationFinished();
    }

    public void RetryRace()
    {
        if (!FlowManager.Instance.IsTransitioning) Races.RetryCurrentRace(requiresEnergy: Races.IsFlagChaseFTUECompleted());
    }

    public override void HandleCancelButton()
    {
        if (m_animationEnded) NextOnClick();
        else SkipOnClick();
    }

    /// <summary>Whole stars count.</summary>
    public void ShowChallengerResult()
    {
        bool isWon = Challengers.IsCurrentChallengeCompleted(GameMode.FlagChase, Race.RaceID,
            m_starIncrementsEarned / FlagChaseManager.INCREMENTS_PER_STAR);
        (m_challengeSuccess.Active, m_challengeFailure.Active) = (isWon, !isWon);
    }

    /// <summary>Null for a place that nobody has.</summary>
    public static AvatarModel? ExtractAvatarModel(int placement) => Chase?.GetAgentAtPlacement(placement) switch
    {
        null => null,
        FlagChaseRaceAgentPlayer => GameState.Instance.PlayerAvatar,
        var rival => rival.Owner.GetBelow<Avatar3DInstance>()?.AvatarDataModel,
    };

    protected override SceneObject? FirstSelected => m_continueButton;

    protected override async Task Fill(ContextData context)
    {
        m_view ??= LevelLoadingManager.Instance.ShowEnvironment();
        (m_flowState, m_animationEnded) = (ResultsFlowState.Results, false);
        bool isWinning = Race.Rules == FlagChaseRules.NoElimination || context.PlayerPlacement <= LastOnStage;
        m_starIncrementsEarned = FlagChaseManager.CalculateStarIncrements(Race, context.PlayerPlacement, context.TotalTime);
        RefreshUI(isWinning);
        ShowPlaces(context.PlayerPlacement);
        if (!isWinning || context.ResultsSetup == null) return;
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(false);
        if (GameplaySystemsManager.Exists) GameplaySystemsManager.Instance.PauseGameplaySystems(true);
        SetupResultsScene(context.ResultsSetup);
        await Loop.Delay(Settling, TimeKind.Real, DestroyToken);
    }

    /// <summary>Each time something that lay above has closed, the next thing comes.</summary>
    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        if (m_flowState == ResultsFlowState.Results) return;
        if (m_flowState == ResultsFlowState.Rewards)
        {
            m_flowState = ResultsFlowState.CommunityRewards;
            if (Races.CommunityRewards is { } rewards)
            {
                NPCCommunityBonusPopup.Launch(GameMode.FlagChase, Races.CurrentCourseData.TagList, rewards);
                return;
            }
        }
        if (m_flowState == ResultsFlowState.CommunityRewards)
        {
            m_flowState = ResultsFlowState.CommunityLevelup;
            if (Races.ShowCommunityLevelUp)
            {
                FlagChaseLevelUpScreen.Launch();
                return;
            }
        }
        m_flowState = ResultsFlowState.Exit;
        if (StaysOpen) OfferToRideAgain();
        else Leave().Forget();
    }

    protected override Task OnHide(FlowContext context)
    {
        if (Context.ResultsSetup is { } setup && setup) setup.Camera.Owner.Active = false;
        Context.ResultsSetup = null;
        m_view?.Dispose();
        m_view = null;
        (m_leftAgent, m_rightAgent) = (null, null);
        return base.OnHide(context);
    }

    protected override void OnLanguageChanged() => m_totalTimeText.Text = TimeUtils.GetTimeTrialFormattedString(Context.TotalTime);

    /// <summary>Lessons and challenges lead on by themselves, and so does a course that the player may ride no more.</summary>
    static bool StaysOpen => Races.IsFlagChaseFTUECompleted() && !Challengers.IsCurrentChallenge(GameMode.FlagChase, Race.RaceID)
        && (!Races.CurrentCourseData.IsSubscriberCourse || SubscriptionsManager.Instance.IsSubscribed);

    async Task Leave()
    {
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, DestroyToken);
        NextOnClick();
    }

    void OfferToRideAgain()
    {
        (m_restartButton.Active, m_ftueRestartButton.Active) = (true, false);
        Utils.SetButtonEnergyCost(m_restartButton.Get<HxButton>(), EnergyType.GameMode, 1);
    }

    void RefreshUI(bool isWinning)
    {
        (m_skipButton.Active, m_continueButton.Active, m_restartButton.Active) = (false, true, false);
        // Who has lost a lesson may have it again before anything else.
        m_ftueRestartButton.Active = !isWinning && !Races.IsFlagChaseFTUECompleted()
            && HxTutorialManager.Instance.IsTutorialCompleted(FlagChaseManager.FTUE_RACE_ONE_ID);
        foreach (var part in m_winningStateObjects) part.Active = isWinning;
        foreach (var part in m_eliminatedStateObjects) part.Active = !isWinning;
        m_flagChaseComposite.Show(Races.CurrentCourseData);
        m_npcChallengerDataComposite.Show(Challengers.CurrentChallenger);
        m_personalBestGO.Active = Context.NewPersonalBest;
        m_challengeSuccess.Active = m_challengeFailure.Active = false;
        OnLanguageChanged();
        if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } horse) m_horseComposite.Show(horse);
        ShowStars();
    }

    void ShowStars()
    {
        bool isChallenge = Challengers.HasCurrentChallenge;
        (m_starGroup.Active, m_challengerStars.Active) = (!isChallenge, isChallenge);
        m_starGroupUI.OnAnimationFinished = m_challengerStarGroupUI.OnAnimationFinished = OnStarAnimationFinished;
        if (isChallenge) m_challengerStarGroupUI.Show(m_starIncrementsEarned, Challengers.GetCurrentChallengerStarGoal());
        else m_starGroupUI.Show(m_starIncrementsEarned, animate: true);
    }

    void OnStarAnimationFinished()
    {
        if (m_animationEnded) return;
        m_animationEnded = true;
        if (Challengers.HasCurrentChallenge) ShowChallengerResult();
        (m_skipButton.Active, m_continueButton.Active) = (false, true);
        if (m_flowState == ResultsFlowState.Results) Focus.Select(m_continueButton);
    }

    /// <summary>The player in the middle, the two best of the others beside.</summary>
    void ShowPlaces(int placement)
    {
        (int left, int right) = placement switch { 2 => (1, 3), 3 => (1, 2), _ => (2, 3) };
        (m_leftAgent, m_rightAgent) = (Chase?.GetAgentAtPlacement(left), Chase?.GetAgentAtPlacement(right));
        m_playerPortrait.Show(GameState.Instance.PlayerAvatar, placement, isPlayer: true);
        m_leftNPCPortrait.Show(ExtractAvatarModel(left), left, isPlayer: false);
        m_rightNPCPortrait.Show(ExtractAvatarModel(right), right, isPlayer: false);
    }

    void SetupResultsScene(CourseResultsSetup stage)
    {
        var (left, right) = (m_leftAgent?.Owner.Get<Horse3DInstanceGame>(), m_rightAgent?.Owner.Get<Horse3DInstanceGame>());
        foreach (var rival in FlagChaseAIManager.Instance?.AIHorses ?? []) rival.Owner.Active = rival == left || rival == right;
        stage.ShowBeside(left, right);
        if (MountHorseManager.Instance is { } mount) stage.Show(mount.PlayerHorse);
        // Its poles would stand before them.
        Chase?.CurrentRaceCourse?.FinalFlag?.Owner.Active = false;
    }
}
