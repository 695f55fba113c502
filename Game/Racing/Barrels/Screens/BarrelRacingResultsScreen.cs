using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The rider greets from the saddle while her stars are counted; then come rewards, and perhaps a better rank.</summary>
sealed partial class BarrelRacingResultsScreen : HxWindow<BarrelRacingResultsScreen.ContextData>
{
    IDisposable? m_view;
    ResultsFlowState m_flowState;
    bool m_animationEnded;

    public enum ResultsFlowState { Results, Rewards, CommunityRewards, BarrelRaceLevelup, Exit }

    public readonly record struct ContextData(float FinalTime, int BarrelsCompleted, int TotalBarrels, bool NewPersonalBest);

    /// <summary>Real seconds after which a best time is praised.</summary>
    public float DelayPersonalBestTime { get; init; } = 0.3f;

    static BarrelRacingManager Races => BarrelRacingManager.Instance;
    static string CourseID => Races.CurrentCourseData.Definition.BarrelRacingID;
    static int Stars => Races.PrevAttemptStarsEarned / BarrelRacingManager.INCREMENTS_PER_STAR;

    public ResultsFlowState FlowState => m_flowState;

    public void NextOnClick()
    {
        if (FlowManager.Instance.IsTransitioning) return;
        if (m_flowState == ResultsFlowState.Exit) Races.ExitBarrelRace();
        else if (m_flowState == ResultsFlowState.Results)
        {
            // A second press finds the rewards on their way.
            m_flowState = ResultsFlowState.Rewards;
            Races.ConfirmBarrelRaceEnd();
        }
    }

    /// <summary>All stars at once.</summary>
    public void SkipOnClick()
    {
        if (m_animationEnded) return;
        m_starGroupUI.Show(Races.PrevAttemptStarsEarned, animate: false,
            Math.Max(0, NPCChallengerManager.Instance.GetCurrentChallengerStarGoal()));
        OnStarAnimationFinished();
    }

    public void RetryRace()
    {
        if (!FlowManager.Instance.IsTransitioning) Races.RetryCurrentRace();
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
        (m_flowState, m_animationEnded) = (ResultsFlowState.Results, false);
        (m_skipButton.Active, m_continueButton.Active, m_restartButton.Active) = (true, false, false);
        RefreshUI();
        Setup3DScene();
        return Task.CompletedTask;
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
                NPCCommunityBonusPopup.Launch(GameMode.BarrelRacing, Races.CurrentCourseData.TagList, rewards);
                return;
            }
        }
        if (m_flowState == ResultsFlowState.CommunityRewards)
        {
            m_flowState = ResultsFlowState.BarrelRaceLevelup;
            if (Races.ShowCommunityLevelUp)
            {
                BarrelRacingLevelUpScreen.Launch();
                return;
            }
        }
        m_flowState = ResultsFlowState.Exit;
        if (StaysOpen) OfferToRideAgain();
        else Leave().Forget();
    }

    protected override Task OnHide(FlowContext context)
    {
        m_view?.Dispose();
        m_view = null;
        return base.OnHide(context);
    }

    protected override void OnLanguageChanged() => m_finalTimeText.Text = TimeUtils.GetTimeTrialFormattedString(Context.FinalTime);

    /// <summary>Lessons and challenges lead on by themselves, and so does a course that the player may ride no more.</summary>
    static bool StaysOpen => Races.IsBarrelRacingFTUECompleted()
        && !NPCChallengerManager.Instance.IsCurrentChallenge(GameMode.BarrelRacing, CourseID)
        && (!Races.CurrentCourseData.Definition.IsSubscriberOnly || SubscriptionsManager.Instance.IsSubscribed);

    async Task Leave()
    {
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning, DestroyToken);
        NextOnClick();
    }

    void OfferToRideAgain()
    {
        m_restartButton.Active = Races.IsBarrelRacingFTUECompleted(includeFinalConvo: true);
        Utils.SetButtonEnergyCost(m_restartButton.Get<HxButton>(), EnergyType.GameMode, 1);
    }

    void RefreshUI()
    {
        var (_, done, all, _) = Context;
        foreach (var part in m_incompleteCourseUI) part.Active = done != all;
        foreach (var part in m_completeCourseUI) part.Active = done == all;
        m_barrelsText.UpdateParameters(done, all);
        m_barrelRaceDataComposite.Show(Races.CurrentCourseData);
        m_personalBestGO.Active = m_challengeSuccess.Active = m_challengeFailure.Active = false;
        OnLanguageChanged();
        m_starGroupUI.OnAnimationFinished = OnStarAnimationFinished;
        m_starGroupUI.Show(Races.PrevAttemptStarsEarned, animate: true,
            Math.Max(0, NPCChallengerManager.Instance.GetCurrentChallengerStarGoal()));
        if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } horse) m_horseComposite.Show(horse);
    }

    void OnStarAnimationFinished()
    {
        if (m_animationEnded) return;
        m_animationEnded = true;
        if (Context.NewPersonalBest) PraiseBest().Forget();
        if (NPCChallengerManager.Instance.HasCurrentChallenge)
        {
            bool isWon = NPCChallengerManager.Instance.IsCurrentChallengeCompleted(GameMode.BarrelRacing, CourseID, Stars);
            (m_challengeSuccess.Active, m_challengeFailure.Active) = (isWon, !isWon);
        }
        m_skipButton.Active = false;
        m_continueButton.Active = true;
        Focus.Select(m_continueButton);
    }

    async Task PraiseBest()
    {
        await Loop.Delay(DelayPersonalBestTime, TimeKind.Real, DestroyToken);
        m_personalBestGO.Active = true;
    }

    static void Setup3DScene()
    {
        if (GameplaySystemsManager.GetSystem<BarrelRacingToyManager>()?.CurrentBarrelRace is { } race
            && MountHorseManager.Instance is { } mount)
            race.Results.Show(mount.PlayerHorse);
    }
}
