using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The rider greets from the saddle while her stars are counted; then come rewards, or another try.</summary>
sealed partial class TimeTrialResultsScreen : HxWindow<TimeTrialResultsScreen.ContextData>
{
    /// <summary>Who has heard of her first level knows what stars are for, and may try again.</summary>
    const string FTUE_RETRY_REQUIREMENT = "PlayerLevelUp_IntroConvo";

    IDisposable? m_view;
    bool m_seenRewards, m_animationEnded;

    /// <param name="TimeTrialTotalTime">Seconds since the start.</param>
    /// <param name="TimeTrialRemainingTime">Seconds left on the clock.</param>
    public readonly record struct ContextData(
        TimeTrialManager.TimeTrialTypes TimeTrialType, float TimeTrialTotalTime, int GatesPassed, int TotalGates,
        float TimeTrialRemainingTime, bool NewPersonalBest);

    /// <summary>Whole stars for which there is a good word.</summary>
    public int GoodFlavourStarCount { get; init; } = 3;
    /// <summary>Real seconds after which a best time is praised.</summary>
    public float DelayPersonalBestTime { get; init; } = 0.3f;

    static TimeTrialManager Trials => TimeTrialManager.Instance;
    static NPCChallengerManager Challengers => NPCChallengerManager.Instance;

    bool IsComplete => Context.GatesPassed == Context.TotalGates;
    TimeTrialStarGroupUI Stars => IsComplete ? m_timeTrialStarGroupUI : m_failedTimeTrialStarGroupUI;

    /// <summary>A second press finds the rewards on their way.</summary>
    public void NextOnClick()
    {
        if (m_seenRewards || FlowManager.Instance.IsTransitioning) return;
        m_seenRewards = true;
        Trials.ConfirmTimeTrialEnd();
    }

    /// <summary>All stars at once.</summary>
    public void SkipOnClick()
    {
        if (m_animationEnded) return;
        if (Challengers.HasCurrentChallenge)
            m_challengerStarGroupUI.ShowImmediate(Trials.PrevAttemptStarsEarned, Challengers.GetCurrentChallengerStarGoal());
        else Stars.Show(Trials.PrevAttemptStarsEarned, animate: false);
        OnStarAnimationFinished();
    }

    public void RetryOnClick()
    {
        if (!m_seenRewards && !FlowManager.Instance.IsTransitioning) TimeTrialRetryPopup.Launch();
    }

    public override void HandleCancelButton()
    {
        if (m_animationEnded) NextOnClick();
        else SkipOnClick();
    }

    protected override Task Fill(ContextData context)
    {
        m_view ??= LevelLoadingManager.Instance.ShowEnvironment();
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(false);
        if (GameplaySystemsManager.Exists) GameplaySystemsManager.Instance.PauseGameplaySystems(true);
        m_seenRewards = m_animationEnded = false;
        (m_skipButton.Active, m_continueButton.Active, m_retryButton.Active) = (true, false, false);
        RefreshUI();
        if (GameplaySystemsManager.GetSystem<TimeTrialToyManager>()?.CurrentTrial is { } trial && MountHorseManager.Instance is { } mount)
            trial.Results.Show(mount.PlayerHorse);
        return Task.CompletedTask;
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        if (GameplaySystemsManager.GetSystem<TimeTrialToyManager>() is { } trial)
            WhileShown(() => trial.OnTimeTrialRestarted += RideAgain, () => trial.OnTimeTrialRestarted -= RideAgain);
    }

    /// <summary>The rewards have been seen.</summary>
    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        if (m_seenRewards) Leave().Forget();
    }

    protected override Task OnHide(FlowContext context)
    {
        m_view?.Dispose();
        m_view = null;
        return base.OnHide(context);
    }

    protected override void OnLanguageChanged()
    {
        m_achievedTime.Show(Context.TimeTrialRemainingTime);
        m_elapsedTime.Show(Context.TimeTrialTotalTime);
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
        m_personalBestGO.Active = m_challengeSuccess.Active = m_challengeFailure.Active = false;
        OnLanguageChanged();
        ShowStars(stars);
        var horse = PlayerHorseManager.Instance.GetCurrentRidingHorse();
        m_flavourText.SetText(Words.Of($"time_trial.results.flavour.{Flavour(stars)}", horse?.HorseName ?? ""));
        if (horse != null) m_horseComposite.Show(horse);
        m_retryButton.Get<HxButton>()!.Interactable = Trials.RetriesRemaining > 0;
    }

    void ShowStars(int stars)
    {
        bool isChallenge = Challengers.HasCurrentChallenge;
        m_npcChallengerDataComposite.Show(Challengers.CurrentChallenger);
        foreach (var part in m_npcChallengerOnlyUI) part.Active = isChallenge;
        foreach (var part in m_disableIfNPCChallengerUI) part.Active = !isChallenge && part == Stars.Owner;
        m_challengerStarGroupUI.OnAnimationFinished = Stars.OnAnimationFinished = OnStarAnimationFinished;
        if (isChallenge) m_challengerStarGroupUI.Show(stars, Challengers.GetCurrentChallengerStarGoal());
        else Stars.Show(stars);
    }

    /// <summary>Nobody is praised for the first gates when there were more.</summary>
    string Flavour(int stars) => Context.NewPersonalBest && IsComplete ? "new_best_time"
        : stars >= TimeTrialManager.TARGET_TIME_STAR_SCORE ? "target_time"
        : stars < GoodFlavourStarCount * TimeTrialManager.INCREMENTS_PER_STAR ? "poor_time" : "good_time";

    void OnStarAnimationFinished()
    {
        if (m_animationEnded) return;
        m_animationEnded = true;
        if (Context.NewPersonalBest && IsComplete) PraiseBest().Forget();
        bool isChallenge = Challengers.HasCurrentChallenge;
        if (isChallenge)
        {
            bool isWon = Challengers.IsCurrentChallengeCompleted(GameMode.TimeTrials, Trials.CurrentTrialDef.TimeTrialID,
                Trials.PrevAttemptStarsEarned / TimeTrialManager.INCREMENTS_PER_STAR);
            (m_challengeSuccess.Active, m_challengeFailure.Active) = (isWon, !isWon);
        }
        (m_skipButton.Active, m_continueButton.Active) = (false, true);
        m_retryButton.Active = !isChallenge && HxTutorialManager.Instance.IsTutorialCompleted(FTUE_RETRY_REQUIREMENT);
        Focus.Select(m_continueButton);
    }

    async Task PraiseBest()
    {
        await Loop.Delay(DelayPersonalBestTime, TimeKind.Real, DestroyToken);
        m_personalBestGO.Active = true;
    }
}
