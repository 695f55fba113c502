using Quorvik.TreeFlowManager;

/// <summary>The screen before a time trial: the route, the horse, and the reward.</summary>
sealed partial class TimeTrialOverviewScreen : HxWindow
{
    /// <summary>The score from which there is at least one bonus star.</summary>
    const int BonusStars = TimeTrialManager.TARGET_TIME_STAR_SCORE + TimeTrialManager.INCREMENTS_PER_STAR;

    /// <param name="TimeTrialNumber">Its position among the available trials, starting with 1; -1 for none.</param>
    public readonly record struct ContextData(int TimeTrialNumber);

    static TimeTrialManager Trials => TimeTrialManager.Instance;
    static TimeTrialDef Trial => Trials.CurrentTrialDef;
    static NPCChallengerManager Challengers => NPCChallengerManager.Instance;

    public void RefreshUI()
    {
        var horse = PlayerHorseManager.Instance.GetCurrentRidingHorse();
        m_somebodyUI.Active = horse != null;
        var challenge = Trials.Challenge;
        m_npcChallengerDataComposite.Show(challenge);
        m_timeTrialDataComposite.Show(Trial);
        m_rewardItemListComposite.Show(Preview(isChallenge: challenge != null));
        m_challengerStarsUI.ShowImmediate(0, challenge?.StarGoal ?? 0);
        bool hasBest = TimeTrialManager.HasResult(Trials.CurrentTrialType, Trial);
        (m_hasPersonalBest.Active, m_doesntHavePersonalBest.Active) = (hasBest, !hasBest);
        m_hasBonusStars.Active = hasBest && Trials.GetStarScoreForSavedTrial(Trials.CurrentTrialType, Trial) >= BonusStars;
        RaceOverview.Size(m_map, hasMore: challenge != null && m_hasBonusStars.Active, hasChallenge: challenge != null);
        RefreshCostButton();
        bool canRide = PlayerHorseManager.Instance.CanCurrentRidingHorseBeUsedForGameplay();
        m_startTimeTrialButton.Get<HxButton>()!.Interactable = canRide;
        (m_selectAvailableHorseUI.Active, m_traits.Active) = (!canRide, canRide);
        if (horse == null) return;
        RaceOverview.Explain(m_selectAvailableHorseUI, horse);
        m_poster.Show(horse, canRide);
        m_horseComposite.Show(horse);
    }

    public void RefreshCostButton() => Utils.SetButtonEnergyCost(m_startTimeTrialButton.Get<HxButton>(), EnergyType.GameMode, 1);

    public void OnStartButtonClicked()
    {
        if (FlowManager.Instance.IsTransitioning) return;
        if (EnergyManager.Instance.GetEnergyCount(EnergyType.GameMode) < 1)
            IVIManager.LaunchPopup(IVIReward.GameModeEnergy, GameMode.TimeTrials);
        else if (PlayerHorseManager.Instance.CanCurrentRidingHorseBeUsedForGameplay()) Trials.PlayTimeTrial();
        else RefreshUI();
    }

    public void SelectHorseOnClick() =>
        HorseSelectScreen.Launch(HorseSelected, HorseTraitsManager.TraitActiveContext.TimeTrial, GameMode.TimeTrials);

    public void HorseSelected(PlayerHorseModel? horse)
    {
        if (horse != null) PlayerHorseManager.Instance.SetCurrentRidingHorse(horse.ID);
    }

    /// <summary>Selects the start button, or the button for another horse when the current one isn't available.</summary>
    protected override SceneObject? FirstSelected =>
        m_startTimeTrialButton.Get<HxButton>()!.Interactable ? m_startTimeTrialButton : m_otherHorseButton;

    protected override async Task OnShow(FlowContext context)
    {
        WhileShown(() => EnergyManager.Instance.OnEnergyAmountChanged += OnEnergyAmountChanged, StopListening);
        RefreshUI();
        await base.OnShow(context);
    }

    /// <summary>When the player leaves an accepted challenge, the ride continues at the challenger.</summary>
    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        Challengers.TrySetBackOverride(GameMode.TimeTrials, Trial.TimeTrialID);
        RefreshUI();
    }

    protected override async Task OnLostFocus(FlowContext context)
    {
        await base.OnLostFocus(context);
        Challengers.ClearBackOverride(GameMode.TimeTrials, Trial.TimeTrialID);
    }

    void StopListening()
    {
        if (EnergyManager.Exists) EnergyManager.Instance.OnEnergyAmountChanged -= OnEnergyAmountChanged;
    }

    void OnEnergyAmountChanged(EnergyType energy, int change, int left, PlayerHorseModel? horse)
    {
        if (energy == EnergyType.GameMode) RefreshCostButton();
    }

    /// <summary>The reward of the trial, and that of a challenger.</summary>
    static RewardItemList Preview(bool isChallenge)
    {
        var rewards = RewardManager.Instance.GetRewardDef(Trial.MaxRewardID) is { } reward
            ? new RewardItemList(reward, TimeTrialManager.GetRewardMultiplierForTargetTime(), RewardItem.RewardCategory.Normal,
                excludeAlreadyOwnedItems: false) : new();
        if (isChallenge) rewards.AddRewards(Challengers.GetRewardsForCurrentChallenge(), false);
        return rewards;
    }
}
