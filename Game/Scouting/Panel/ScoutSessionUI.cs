using static ScoutingSessionModel;

/// <summary>The scouting panel: the selected charms, the price, and the horses that were found the last time.</summary>
sealed partial class ScoutSessionUI : Component
{
    const string Closes = "Close";

    readonly List<ScoutedHorse> m_horseList = [];
    ScoutScreen? m_scoutScreen;

    /// <summary>
    /// The horses that haven't been brought home: those that a mission asks for first, then those that the player knows least.
    /// </summary>
    public IReadOnlyList<ScoutedHorse> ScoutedHorses => m_horseList;

    public void Init(ScoutScreen? scoutScreen)
    {
        m_scoutScreen = scoutScreen;
        RefreshUI();
    }

    public void RefreshUI()
    {
        if (MissionTasksManager.GetNameOfHorseToLookFor() is { } wanted) m_greeting.SetText("scouting.calyra_looks", wanted);
        else m_greeting.SetText("scouting.calyra");
        var stalls = HorseStallManager.Instance;
        m_stallsText.SetText("scouting.rescue_stalls_button", Utils.GetNumberString(stalls.GetNumAvailableEmptyRehabStalls()),
            Utils.GetNumberString(stalls.GetRehabStalls(includeSubscriberStallsIfNotSubscribed: false, includeStoryStalls: false).Count));
        RefreshHorseList();
        m_instantCorralButton.Get<HxButton>()!.Interactable = m_horseList.Count > 0;
        ScoutingManager.Instance.ValidateSelectedGachaModifiers();
        foreach (var slot in m_gachaModifierSlots) slot.RefreshUI();
        RefreshScoutCostButton();
    }

    /// <summary>Starts scouting. Asks for confirmation first if horses would be lost that haven't been brought home.</summary>
    public void ScoutOnClick()
    {
        // A second press would otherwise say that nothing is left to pay with.
        if (m_scoutScreen is { IsScouting: true }) return;
        var scouting = ScoutingManager.Instance;
        if (!scouting.CanAffordScout() || !HxTutorialManager.Instance.IsFTUEComplete() && HasLearned)
            NotEnoughCurrencyPopup.Launch(CurrencyType.Scout, 1);
        else if (scouting.WouldScoutingLoseHorses() && !scouting.DontRemindLoseHorsesOnScout)
            ConfirmationPopup.LaunchConfirmScoutPopup(() =>
            {
                Quorvik.TreeFlowManager.FlowManager.Instance.Trigger(Closes);
                PerformScout();
            });
        else PerformScout();
    }

    public void PerformScout()
    {
        m_scoutScreen?.BeginHorseScouting();
        RefreshUI();
    }

    public void InstantCorralOnClick()
    {
        if (!SubscriptionsManager.Instance.IsSubscribed)
            NotASubscriberPopup.Launch(SubscriptionBenefit.InstantBefriend, showButtonPanel: true);
        else
        {
            // Also opened if all horses are friends already, as they still have to be brought home.
            ScoutingManager.Instance.InstantCorral();
            Quorvik.TreeFlowManager.FlowManager.Instance.Trigger("ScoutCorralledHorsesScreen", true,
                HxFlowManager.TRANSITION_LOADING_SCREEN);
        }
    }

    public void OddsOnClick() => GachaOddsPopup.Launch(ScoutingManager.Instance.GetSelectedGachaModifiers());

    /// <param name="modifier">The charm to put into the slot; null to empty it.</param>
    public void SelectGachaModifier(int slot, GachaModifier? modifier) =>
        ScoutingManager.Instance.SelectGachaModifier(slot, modifier?.ModifierID ?? "");

    public void ClearGachaModifierOnClick(int modifierSlotIndex)
    {
        SelectGachaModifier(modifierSlotIndex, null);
        RefreshUI();
    }

    /// <summary>Starts or stops tracking a horse.</summary>
    public void HorseOnClick(ScoutedHorse horse)
    {
        ScoutingManager.Instance.ToggleHorseTracked(horse.ID);
        m_scoutScreen?.IndicatorManager.RefreshIndicators();
        m_scoutScreen?.RefreshCard();
        RefreshUI();
    }

    protected override void OnCreate() => EnergyManager.Instance.OnEnergyAmountChanged += OnEnergyAmountChanged;

    protected override void OnDestroy()
    {
        if (EnergyManager.Exists) EnergyManager.Instance.OnEnergyAmountChanged -= OnEnergyAmountChanged;
    }

    static bool HasLearned => HxTutorialManager.Instance.IsTutorialCompleted(Lessons.FirstScouting);

    void OnEnergyAmountChanged(EnergyType energyType, int change, int now, PlayerHorseModel? horse)
    {
        // The energy can change in the frame in which the map closes.
        if (this && energyType == EnergyType.Scout) RefreshScoutCostButton();
    }

    void RefreshScoutCostButton()
    {
        int free = EnergyManager.Instance.GetEnergyCount(EnergyType.Scout);
        var button = m_scoutCostButton.Get<HxButton>()!;
        if (free < 1 || !HxTutorialManager.Instance.IsFTUEComplete() && HasLearned)
            Utils.SetButtonCurrencyCost(button, CurrencyType.Scout, 1, showRealMoney: true);
        else Utils.SetButtonFreeCost(button);
        m_freeText.SetText(free < 1 ? "scouting.free_none" : free == 1 ? "scouting.free_one" : "scouting.free_left",
            Utils.GetNumberString(free));
    }

    void RefreshHorseList()
    {
        int before = m_horseList.Count;
        m_horseList.Clear();
        m_horseList.AddRange(ScoutingManager.Instance.GetHorses().Where(horse => horse.State < ScoutedHorseState.TransferredToRehab)
            .OrderBy(horse => IsWanted(horse) ? 0 : 1).ThenBy(horse => horse.State).ThenBy(horse => horse.ID));
        m_noHorsesUI.Active = m_horseList.Count == 0;
        if (m_horseList.Count == before) m_horses.RefreshVisibleObjects();
        else m_horses.ResetAll(resetScrollPosition: true);
    }

    static bool IsWanted(ScoutedHorse horse) => MissionTasksManager.Instance.DoesHorseFulfilCurrentMission(horse.Horse,
        RescueHorseWithTagsObjective.RequiredAction.Befriend, includeCustomHorse: true, isHorseSelectScreen: false);
}
