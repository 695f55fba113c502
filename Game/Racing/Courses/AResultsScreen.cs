using Quorvik.TreeFlowManager;

/// <summary>The result screen of a race: the rider waves from the horse while the stars are counted.</summary>
/// <param name="best">The text for a personal best.</param>
abstract class AResultsScreen<TContext>(GameMode mode, string best) : HxWindow<TContext> where TContext : notnull
{
    protected readonly Box m_personalBestGO = ResultsSheet.Praise(best, "stopwatch"),
        m_challengeSuccess = ResultsSheet.Praise("barrels.result.challenge_won", "trophy"),
        m_challengeFailure = ResultsSheet.Praise("barrels.result.challenge_lost", "flag");
    /// <summary>Says what the stars show: how many of the five there are, and how many of them shine.</summary>
    protected readonly Box m_starCount = Ui.Text(Words.Of("race.result.stars", 0, StarGroupUI.Count), TextSize.Small,
        colour: Palette.InkSoft);
    protected readonly HorseModelComposite m_horseComposite = new();
    IDisposable? m_view;
    bool m_animationEnded;

    static NPCChallengerManager Challengers => NPCChallengerManager.Instance;

    /// <summary>Delay before a personal best is announced, in seconds of real time.</summary>
    public float DelayPersonalBestTime { get; init; } = 0.3f;

    /// <summary>The challenge that the player has accepted for this race; null when there is none.</summary>
    protected NPCChallenger.NPCChallengerData? Challenge => Challengers.GetCurrentChallenge(mode, CourseID);

    protected Box SkipButton => field ??= Ui.Button(Words.Of("barrels.result.skip"), SkipOnClick, "Skip");
    protected Box ContinueButton => field ??= Ui.MainButton(Words.Of("core.continue"), NextOnClick, "Continue");

    protected abstract string CourseID { get; }
    /// <summary>The score of this run in fifths of a star.</summary>
    protected abstract int StarIncrements { get; }
    protected abstract bool IsBest { get; }
    /// <summary>
    /// The text key for the number of stars. Another text with "_shine" at the end of its key is for five stars that shine.
    /// </summary>
    protected virtual string StarsKey => "race.result.stars";
    /// <summary>False when another window covers the stars.</summary>
    protected virtual bool IsCounting => true;

    protected override bool IsForReading => true;

    public abstract void NextOnClick();

    /// <summary>Shows all stars at once.</summary>
    public void SkipOnClick()
    {
        if (m_animationEnded) return;
        ShowStars(animate: false);
        OnStarAnimationFinished();
    }

    public override void HandleCancelButton()
    {
        if (m_animationEnded) NextOnClick();
        else SkipOnClick();
    }

    public void ShowChallengerResult()
    {
        bool isWon = Challengers.IsCurrentChallengeCompleted(mode, CourseID, StarIncrements / IRaceOffer.INCREMENTS_PER_STAR);
        (m_challengeSuccess.Active, m_challengeFailure.Active) = (isWon, !isWon);
    }

    protected override Task Fill(TContext context)
    {
        m_view ??= LevelLoadingManager.Instance.ShowEnvironment();
        m_animationEnded = false;
        (SkipButton.Active, ContinueButton.Active) = (true, false);
        m_starCount.Active = m_personalBestGO.Active = m_challengeSuccess.Active = m_challengeFailure.Active = false;
        if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } horse) m_horseComposite.Show(horse);
        return Task.CompletedTask;
    }

    protected override Task OnHide(FlowContext context)
    {
        m_view?.Dispose();
        m_view = null;
        return base.OnHide(context);
    }

    /// <summary>Game time is paused, but horse and rider are animated.</summary>
    protected static void PauseBehind()
    {
        GameplaySystemsManager.GetSystem<GameManager>()?.MoveBehindResult();
        if (GameplaySystemsManager.Exists) GameplaySystemsManager.Instance.PauseGameplaySystems(true);
    }

    /// <param name="animate">Shows the stars one by one and then calls OnStarAnimationFinished.</param>
    protected abstract void ShowStars(bool animate);

    protected virtual void OnStarAnimationFinished()
    {
        if (m_animationEnded) return;
        m_animationEnded = true;
        // With the fraction, because the last star can be drawn partly filled or shining.
        decimal stars = StarIncrements / (decimal)IRaceOffer.INCREMENTS_PER_STAR;
        m_starCount.Get<LocaliseSmartText>()!.SetText(stars > StarGroupUI.Count
            ? Words.Of($"{StarsKey}_shine", stars - StarGroupUI.Count) : Words.Of(StarsKey, stars, StarGroupUI.Count));
        m_starCount.Active = true;
        if (IsBest) PraiseBest().Forget();
        if (Challenge != null) ShowChallengerResult();
        (SkipButton.Active, ContinueButton.Active) = (false, true);
        if (IsCounting) Focus.Select(ContinueButton);
    }

    async Task PraiseBest()
    {
        await Loop.Delay(DelayPersonalBestTime, TimeKind.Real, DestroyToken);
        m_personalBestGO.Active = true;
    }
}
