using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The chosen course before the race: how it is ridden, who comes along, and what a win pays.</summary>
sealed partial class BarrelRacingOverviewScreen : HxWindow
{
    const string Poster = "mode_barrels";

    BarrelRacingManager.CourseData m_currentCourse = new(new());

    static BarrelRacingManager Races => BarrelRacingManager.Instance;

    public void RefreshUI()
    {
        var course = m_currentCourse.Definition;
        var horse = NPCCommunityManager.Instance.GetHorse(GameMode.BarrelRacing);
        RefreshCostButton();
        m_event.Show(GameMode.BarrelRacing, GameState.Instance.BarrelRacingModel, m_currentCourse.TagList, horse);
        if (horse != null)
        {
            m_playerHorseComposite.Show(horse);
            var preset = PosterGenerator.Instance.VisualDatabase.GetPosterSetPreset(Poster);
            m_poster.Show(new(Poster, preset, GameState.Instance.PlayerAvatar, horse));
        }
        m_somebodyUI.Active = horse != null;
        m_barrelRaceComposite.Show(m_currentCourse);
        m_npcChallengerDataComposite.Show(NPCChallengerManager.Instance.CurrentChallenger);
        m_challengerStarsUI.ShowImmediate(0, Math.Max(0, NPCChallengerManager.Instance.GetCurrentChallengerStarGoal()));
        m_rewards.Show(Preview(course));
        bool isOpen = !course.IsSubscriberOnly || SubscriptionsManager.Instance.IsSubscribed;
        bool canRide = PlayerHorseManager.Instance.CanCurrentRidingHorseBeUsedForGameplay();
        (m_startBarrelRacingButton.Active, m_subLockedButton.Active) = (isOpen, !isOpen);
        m_startBarrelRacingButton.Get<HxButton>()!.Interactable = canRide;
        m_selectAvailableHorseUI.Active = isOpen && !canRide;
    }

    public void OnPlayPressed()
    {
        if (FlowManager.Instance.IsTransitioning) return;
        if (Races.IsBarrelRacingFTUECompleted() && EnergyManager.Instance.GetEnergyCount(EnergyType.GameMode) < 1)
        {
            IVIManager.LaunchPopup(IVIReward.GameModeEnergy, GameMode.BarrelRacing);
            return;
        }
        if (!PlayerHorseManager.Instance.CanCurrentRidingHorseBeUsedForGameplay())
        {
            RefreshUI();
            return;
        }
        if (!Races.IsCourseAvailable(m_currentCourse.Definition, out _)) return;
        bool isDressed = NPCCommunityManager.Instance.GetCosmeticOverride(GameMode.BarrelRacing) != null;
        Races.SendImpression(m_currentCourse.Definition, HxAnalytics.CountType.Conversion);
        Races.PlayBarrelRace(isDressed ? NPCCommunityManager.Instance.GetHorse(GameMode.BarrelRacing) : null);
    }

    public void OnSubUpsellPressed() => NotASubscriberPopup.Launch(SubscriptionBenefit.ExclusiveRaces, showButtonPanel: true);

    public void SelectHorseOnClick() =>
        HorseSelectScreen.Launch(HorseSelected, HorseTraitsManager.TraitActiveContext.BarrelRacing, GameMode.BarrelRacing);

    public void HorseSelected(PlayerHorseModel? horse)
    {
        if (horse != null) PlayerHorseManager.Instance.SetCurrentRidingHorse(horse.ID);
    }

    protected override async Task OnShow(FlowContext context)
    {
        m_currentCourse = Races.CurrentCourseData;
        WhileShown(() => EnergyManager.Instance.OnEnergyAmountChanged += OnEnergyAmountChanged, StopListening);
        RefreshUI();
        await base.OnShow(context);
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        NPCChallengerManager.Instance.TrySetBackOverride(GameMode.BarrelRacing, m_currentCourse.Definition.BarrelRacingID);
        RefreshUI();
        if (!Focus.Selected) Focus.Select(m_startBarrelRacingButton);
    }

    protected override async Task OnLostFocus(FlowContext context)
    {
        await base.OnLostFocus(context);
        NPCChallengerManager.Instance.ClearBackOverride(GameMode.BarrelRacing, m_currentCourse.Definition.BarrelRacingID);
    }

    void StopListening()
    {
        m_event.Hide();
        if (EnergyManager.Exists) EnergyManager.Instance.OnEnergyAmountChanged -= OnEnergyAmountChanged;
        if (BarrelRacingManager.Exists) Races.TryResetFTUEState();
    }

    void OnEnergyAmountChanged(EnergyType energy, int change, int left, PlayerHorseModel? horse)
    {
        if (energy == EnergyType.GameMode) RefreshCostButton();
    }

    /// <summary>To what her horse wears on this course.</summary>
    public void OpenClosetScreen()
    {
        if (NPCCommunityManager.Instance.GetHorse(GameMode.BarrelRacing) is { } horse)
            NPCCommunityCosmeticsScreen.LaunchBarrelRace(horse, HxFlowManager.TRANSITION_LOADING_SCREEN);
    }

    /// <summary>Lessons are free.</summary>
    void RefreshCostButton()
    {
        var button = m_startBarrelRacingButton.Get<HxButton>();
        if (Races.IsBarrelRacingFTUECompleted()) Utils.SetButtonEnergyCost(button, EnergyType.GameMode, 1);
        else Utils.SetButtonFreeCost(button);
    }

    /// <summary>What a bare win brings.</summary>
    static RewardItemList Preview(BarrelRaceDef course)
    {
        float whole = course.IsSubscriberOnly ? BalancingSettings.Instance.BarrelRacing.SubscriberRaceRewardsMultiplier : 1;
        float share = whole * BarrelRacingManager.GetRewardMultiplierForStarIncrements(
            BarrelRacingManager.STAR_INCREMENTS_REQUIRED_FOR_WIN);
        var category = course.IsSubscriberOnly ? RewardItem.RewardCategory.VIP : RewardItem.RewardCategory.Normal;
        var rewards = RewardManager.Instance.GetRewardDef(course.MaxRewardID) is { } reward
            ? new RewardItemList(reward, share, category, excludeAlreadyOwnedItems: false) : new();
        foreach (var item in rewards.Rewards) item.SuppressVIPLockedState = true;
        if (NPCChallengerManager.Instance.HasCurrentChallenge)
            rewards.AddRewards(NPCChallengerManager.Instance.GetRewardsForCurrentChallenge(), false);
        return rewards;
    }
}
