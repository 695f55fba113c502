using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The chosen course before the race: how it is ridden, who comes along, and what a win pays.</summary>
sealed partial class FlagChaseOverviewScreen : HxWindow
{
    const string Poster = "mode_flags";

    FlagChaseManager.CourseData m_currentCourse = new(new());

    static FlagChaseManager Races => FlagChaseManager.Instance;

    public void RefreshUI()
    {
        var horse = NPCCommunityManager.Instance.GetHorse(GameMode.FlagChase);
        RefreshCostButton();
        m_event.Show(GameMode.FlagChase, GameState.Instance.FlagChasesModel, m_currentCourse.TagList, horse);
        if (horse != null)
        {
            m_playerHorseComposite.Show(horse);
            var preset = PosterGenerator.Instance.VisualDatabase.GetPosterSetPreset(Poster);
            m_poster.Show(new(Poster, preset, GameState.Instance.PlayerAvatar, horse));
        }
        m_somebodyUI.Active = horse != null;
        m_flagChaseComposite.Show(m_currentCourse);
        m_npcChallengerDataComposite.Show(NPCChallengerManager.Instance.CurrentChallenger);
        m_challengerStarsUI.ShowImmediate(0, Math.Max(0, NPCChallengerManager.Instance.GetCurrentChallengerStarGoal()));
        m_rewards.Show(Preview(m_currentCourse));
        bool isOpen = !m_currentCourse.IsSubscriberCourse || SubscriptionsManager.Instance.IsSubscribed;
        bool canRide = PlayerHorseManager.Instance.CanCurrentRidingHorseBeUsedForGameplay();
        (m_startFlagChaseButton.Active, m_subLockedButton.Active) = (isOpen, !isOpen);
        m_startFlagChaseButton.Get<HxButton>()!.Interactable = canRide;
        m_selectAvailableHorseUI.Active = isOpen && !canRide;
    }

    public void OnPlayPressed()
    {
        if (FlowManager.Instance.IsTransitioning) return;
        if (Races.IsFlagChaseFTUECompleted() && EnergyManager.Instance.GetEnergyCount(EnergyType.GameMode) < 1)
        {
            IVIManager.LaunchPopup(IVIReward.GameModeEnergy, GameMode.FlagChase);
            return;
        }
        if (!PlayerHorseManager.Instance.CanCurrentRidingHorseBeUsedForGameplay())
        {
            RefreshUI();
            return;
        }
        if (!Races.IsCourseAvailable(m_currentCourse, out _)) return;
        bool isDressed = NPCCommunityManager.Instance.GetCosmeticOverride(GameMode.FlagChase) != null;
        Races.SendImpression(m_currentCourse, HxAnalytics.CountType.Conversion);
        Races.PlayNPCRacing(isDressed ? NPCCommunityManager.Instance.GetHorse(GameMode.FlagChase) : null);
    }

    public void OnSubUpsellPressed() => NotASubscriberPopup.Launch(SubscriptionBenefit.ExclusiveRaces, showButtonPanel: true);

    public void SelectHorseOnClick() =>
        HorseSelectScreen.Launch(HorseSelected, HorseTraitsManager.TraitActiveContext.FlagChase, GameMode.FlagChase);

    public void HorseSelected(PlayerHorseModel? horse)
    {
        if (horse != null) PlayerHorseManager.Instance.SetCurrentRidingHorse(horse.ID);
    }

    /// <summary>What leads on: a horse that can't be ridden has to be changed first.</summary>
    protected override SceneObject? FirstSelected => m_subLockedButton.Active ? m_subLockedButton
        : m_startFlagChaseButton.Get<HxButton>()!.Interactable ? m_startFlagChaseButton : m_otherHorseButton;

    protected override async Task OnShow(FlowContext context)
    {
        m_currentCourse = Races.CurrentCourseData;
        // The story asks for a certain horse.
        if (m_currentCourse.IsCustomRace && MissionTasksManager.Instance.GetRequiredCustomHorseIDForCurrentCustomFlagChaseTask(
            m_currentCourse.Race.RaceID) is { Length: > 0 } horse)
            PlayerHorseManager.Instance.SetCustomHorseIDAsCurrentRidingHorse(horse);
        WhileShown(() => EnergyManager.Instance.OnEnergyAmountChanged += OnEnergyAmountChanged, StopListening);
        RefreshUI();
        await base.OnShow(context);
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        NPCChallengerManager.Instance.TrySetBackOverride(GameMode.FlagChase, m_currentCourse.Race.RaceID);
        RefreshUI();
        if (Focus.Selected?.Get<Selectable>() is not { IsUsable: true }) Focus.Select(FirstSelected);
    }

    protected override async Task OnLostFocus(FlowContext context)
    {
        await base.OnLostFocus(context);
        NPCChallengerManager.Instance.ClearBackOverride(GameMode.FlagChase, m_currentCourse.Race.RaceID);
    }

    void StopListening()
    {
        m_event.Hide();
        if (EnergyManager.Exists) EnergyManager.Instance.OnEnergyAmountChanged -= OnEnergyAmountChanged;
        if (FlagChaseManager.Exists) Races.TryResetFTUEState();
    }

    void OnEnergyAmountChanged(EnergyType energy, int change, int left, PlayerHorseModel? horse)
    {
        if (energy == EnergyType.GameMode) RefreshCostButton();
    }

    /// <summary>To what her horse wears on this course.</summary>
    public void OpenClosetScreen()
    {
        if (NPCCommunityManager.Instance.GetHorse(GameMode.FlagChase) is { } horse)
            NPCCommunityCosmeticsScreen.LaunchFlagChase(horse, HxFlowManager.TRANSITION_LOADING_SCREEN);
    }

    /// <summary>Lessons are free.</summary>
    void RefreshCostButton()
    {
        var button = m_startFlagChaseButton.Get<HxButton>();
        if (Races.IsFlagChaseFTUECompleted()) Utils.SetButtonEnergyCost(button, EnergyType.GameMode, 1);
        else Utils.SetButtonFreeCost(button);
    }

    /// <summary>What half of all stars bring: a win, however slow.</summary>
    static RewardItemList Preview(FlagChaseManager.CourseData course)
    {
        float whole = course.IsSubscriberCourse ? BalancingSettings.Instance.FlagChaseSettings.SubscriberRaceRewardsMultiplier : 1;
        float share = whole * FlagChaseManager.GetRewardMultiplierForStarIncrements(FlagChaseManager.MAX_STAR_INCREMENTS / 2);
        var category = course.IsSubscriberCourse ? RewardItem.RewardCategory.VIP : RewardItem.RewardCategory.Normal;
        var rewards = RewardManager.Instance.GetRewardDef(course.Race.MaxRewardID) is { } reward
            ? new RewardItemList(reward, share, category, excludeAlreadyOwnedItems: false) : new();
        foreach (var item in rewards.Rewards) item.SuppressVIPLockedState = true;
        if (NPCChallengerManager.Instance.HasCurrentChallenge)
            rewards.AddRewards(NPCChallengerManager.Instance.GetRewardsForCurrentChallenge(), false);
        return rewards;
    }
}
