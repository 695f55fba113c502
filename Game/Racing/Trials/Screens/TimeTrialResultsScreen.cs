using Quorvik.TreeFlowManager;

/// <summary>Shows the result of a time trial; then the rewards follow, or another try.</summary>
sealed partial class TimeTrialResultsScreen : AResultsScreen<TimeTrialResultsScreen.ContextData>
{
    /// <summary>Retrying is only offered after this tutorial, which explains stars and levels.</summary>
    const string FTUE_RETRY_REQUIREMENT = Lessons.LevelTalk;

    bool m_seenRewards;

    /// <param name="TimeTrialTotalTime">In seconds.</param>
    /// <param name="TimeTrialRemainingTime">In seconds.</param>
    public readonly record struct ContextData(
        TimeTrialManager.TimeTrialTypes TimeTrialType, float TimeTrialTotalTime, int GatesPassed, int TotalGates,
        float TimeTrialRemainingTime, bool NewPersonalBest);

    /// <summary>From this number of whole stars on, the comment is a praise.</summary>
    public int GoodFlavourStarCount { get; init; } = 3;

    static TimeTrialManager Trials => TimeTrialManager.Instance;

    protected override string CourseID => Trials.CurrentTrialDef.TimeTrialID;
    protected override int StarIncrements => Trials.PrevAttemptStarsEarned;
    protected override string StarsKey => "trials.result.stars";
    /// <summary>An incomplete run never counts as a personal best.</summary>
    protected override bool IsBest => Context.NewPersonalBest && IsComplete;

    bool IsComplete => Context.GatesPassed == Context.TotalGates;
    TimeTrialStarGroupUI StarRow => IsComplete ? m_timeTrialStarGroupUI : m_failedTimeTrialStarGroupUI;

    /// <summary>Ignores a second press.</summary>
    public override void NextOnClick()
    {
        if (m_seenRewards || FlowManager.Instance.IsTransitioning) return;
        Trials.ConfirmTimeTrialEnd();
        m_seenRewards = true;
    }

    public void RetryOnClick()
    {
        if (!m_seenRewards && !FlowManager.Instance.IsTransitioning) TimeTrialRetryPopup.Launch();
    }

    protected override async Task Fill(ContextData context)
    {
        await base.Fill(context);
        PauseBehind();
        m_seenRewards = m_retryButton.Active = false;
        RefreshUI();
        if (GameplaySystemsManager.GetSystem<TimeTrialToyManager>()?.CurrentTrial is { } trial && MountHorseManager.Instance is { } mount)
            trial.Results.Show(mount.PlayerHorse);
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        if (GameplaySystemsManager.GetSystem<TimeTrialToyManager>() is { } trial)
            WhileShown(() => trial.OnTimeTrialRestarted += RideAgain, () => trial.OnTimeTrialRestarted -= RideAgain);
    }

    /// <summary>Leaves when the popup with the rewards was closed.</summary>
    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        if (m_seenRewards) Leave().Forget();
    }

    protected override void OnLanguageChanged()
    {
        m_achievedTime.Show(Context.TimeTrialRemainingTime);
        m_elapsedTime.Show(Context.TimeTrialTotalTime);
    }

    protected override void ShowStars(bool animate)
    {
        int stars = Trials.PrevAttemptStarsEarned;
        m_npcChallengerDataComposite.Show(Challenge);
        foreach (var part in m_npcChallengerOnlyUI) part.Active = Challenge != null;
        foreach (var part in m_disableIfNPCChallengerUI) part.Active = Challenge == null && part == StarRow.Owner;
        m_challengerStarGroupUI.OnAnimationFinished = StarRow.OnAnimationFinished = OnStarAnimationFinished;
        if (Challenge is not { StarGoal: var goal }) StarRow.Show(stars, animate);
        else if (animate) m_challengerStarGroupUI.Show(stars, goal);
        else m_challengerStarGroupUI.ShowImmediate(stars, goal);
    }

    protected override void OnStarAnimationFinished()
    {
        base.OnStarAnimationFinished();
        m_retryButton.Active = Challenge == null && HxTutorialManager.Instance.IsTutorialCompleted(FTUE_RETRY_REQUIREMENT);
    }

    void RideAgain()
    {
        if (GameplaySystemsManager.Exists) GameplaySystemsManager.Instance.PauseGameplaySystems(false);
        Close();
    }

    async Task Leave()
    {
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, DestroyToken);
        Trials.ExitTimeTrial();
    }

    void RefreshUI()
    {
        int stars = Trials.PrevAttemptStarsEarned;
        foreach (var part in m_completeCourseUI) part.Active = IsComplete;
        foreach (var part in m_incompleteCourseUI) part.Active = !IsComplete;
        m_gatesCompletedText.UpdateParameters(Context.GatesPassed, Context.TotalGates);
        m_timeTrialDataComposite.Show(Trials.CurrentTrialDef);
        m_courseCompleteText.UpdateParameters(
            Words.Of(HxStringHelpers.GetTimeTrialName(Trials.CurrentTrialDef.TimeTrialID, translated: false)));
        OnLanguageChanged();
        ShowStars(animate: true);
        var horse = PlayerHorseManager.Instance.GetCurrentRidingHorse();
        m_flavourText.SetText(Words.Of($"time_trial.results.flavour.{Flavour(stars)}", horse?.HorseName ?? ""));
        m_retryButton.Get<HxButton>()!.Interactable = Trials.RetriesRemaining > 0;
    }

    string Flavour(int stars) => Context.NewPersonalBest ? "new_best_time"
        : stars >= TimeTrialManager.TARGET_TIME_STAR_SCORE ? "target_time"
        : stars < GoodFlavourStarCount * TimeTrialManager.INCREMENTS_PER_STAR ? "poor_time" : "good_time";
}
