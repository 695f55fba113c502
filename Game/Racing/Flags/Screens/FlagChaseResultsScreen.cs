using Quorvik.TreeFlowManager;

/// <summary>
/// The result of a flag chase. A player among the first three stands with the two others. Then rewards and a new rank may follow.
/// </summary>
sealed partial class FlagChaseResultsScreen : ARaceResultsScreen<FlagChaseResultsScreen.ContextData>
{
    /// <summary>Delay until all riders have taken their poses, in seconds of real time.</summary>
    const float Settling = 1;
    const int LastOnStage = 3;

    AFlagChaseRaceAgent? m_leftAgent, m_rightAgent;

    /// <param name="TotalTime">In seconds.</param>
    /// <param name="PlayerPlacement">Starts at 1.</param>
    /// <param name="ResultsSetup">Null when the screen is opened without a race.</param>
    public sealed record ContextData(float TotalTime, int FlagsCollected, int TotalCheckPoints, bool NewPersonalBest, int PlayerPlacement,
        CourseResultsSetup? ResultsSetup)
    {
        /// <summary>Set to null when the screen closes, because it would keep the whole valley in memory.</summary>
        public CourseResultsSetup? ResultsSetup { get; set; } = ResultsSetup;
    }

    protected override IRaceOffer Offer => Races;
    protected override bool IsBest => Context.NewPersonalBest;
    protected override SceneObject? FirstSelected => ContinueButton;

    static FlagChaseManager Races => FlagChaseManager.Instance;
    static FlagChaseToyManager? Chase => GameplaySystemsManager.GetSystem<FlagChaseToyManager>();
    static FlagChaseRaceDef Race => Races.CurrentCourseData.Race;

    bool IsWinning => Race.Rules == FlagChaseRules.NoElimination || Context.PlayerPlacement <= LastOnStage;
    protected override int StarIncrements => FlagChaseManager.CalculateStarIncrements(Race, Context.PlayerPlacement, Context.TotalTime);

    /// <summary>Null when no rider has this place.</summary>
    public static AvatarModel? ExtractAvatarModel(int placement) => Chase?.GetAgentAtPlacement(placement) switch
    {
        null => null,
        FlagChaseRaceAgentPlayer => GameState.Instance.PlayerAvatar,
        var rival => rival.Owner.GetBelow<Avatar3DInstance>()?.AvatarDataModel,
    };

    protected override async Task Fill(ContextData context)
    {
        await base.Fill(context);
        RefreshUI(IsWinning);
        ShowPlaces(context.PlayerPlacement);
        if (context.ResultsSetup == null) return;
        if (IsWinning)
        {
            PauseBehind();
            SetupResultsScene(context.ResultsSetup);
        }
        await Loop.Delay(Settling, TimeKind.Real, DestroyToken);
    }

    protected override Task OnHide(FlowContext context)
    {
        if (Context.ResultsSetup is { } setup && setup) setup.HideView();
        Context.ResultsSetup = null;
        (m_leftAgent, m_rightAgent) = (null, null);
        return base.OnHide(context);
    }

    protected override void OnLanguageChanged() => m_totalTimeText.Text = TimeUtils.GetTimeTrialFormattedString(Context.TotalTime);

    protected override void ShowStars(bool animate)
    {
        (m_starGroup.Active, m_challengerStars.Active) = (Challenge == null, Challenge != null);
        m_starGroupUI.OnAnimationFinished = m_challengerStarGroupUI.OnAnimationFinished = OnStarAnimationFinished;
        if (Challenge is not { StarGoal: var goal }) m_starGroupUI.Show(StarIncrements, animate);
        else if (animate) m_challengerStarGroupUI.Show(StarIncrements, goal);
        else m_challengerStarGroupUI.ShowImmediate(StarIncrements, goal);
    }

    protected override void Confirm() => Races.ConfirmFlagChaseEnd();
    protected override void Exit() => Races.ExitFlagChase();
    protected override void Retry() => Races.RetryCurrentRace(requiresEnergy: Races.IsLearned);
    protected override void CelebrateRank() => FlagChaseLevelUpScreen.Launch();

    protected override void OfferToRideAgain()
    {
        base.OfferToRideAgain();
        m_ftueRestartButton.Active = false;
    }

    void RefreshUI(bool isWinning)
    {
        (SkipButton.Active, ContinueButton.Active) = (false, true);
        // After a lost tutorial race, the player can try again before anything else.
        m_ftueRestartButton.Active = !isWinning && !Races.IsLearned
            && HxTutorialManager.Instance.IsTutorialCompleted(FlagChaseManager.FTUE_RACE_ONE_ID);
        foreach (var part in m_winningStateObjects) part.Active = isWinning;
        foreach (var part in m_eliminatedStateObjects) part.Active = !isWinning;
        m_flagChaseComposite.Show(Races.CurrentCourseData);
        m_npcChallengerDataComposite.Show(Challenge);
        m_personalBestGO.Active = IsBest;
        OnLanguageChanged();
        ShowStars(animate: true);
    }

    /// <summary>Shows the player between two of the first three: the other two, or the second and the third.</summary>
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
        var (left, right) = (Horse(m_leftAgent), Horse(m_rightAgent));
        foreach (var rival in FlagChaseAIManager.Instance?.AIHorses ?? []) rival.Owner.Active = rival == left || rival == right;
        stage.ShowBeside(left, right);
        if (MountHorseManager.Instance is { } mount) stage.Show(mount.PlayerHorse);
        // Hides the last checkpoint, whose poles would cover the riders.
        Chase?.CurrentRaceCourse?.FinalFlag?.Owner.Active = false;

        static Horse3DInstanceGame? Horse(AFlagChaseRaceAgent? rider) => rider?.Owner.Get<Horse3DInstanceGame>();
    }
}
