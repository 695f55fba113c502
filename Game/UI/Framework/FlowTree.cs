using Quorvik.TreeFlowManager;

/// <summary>
/// Every place of the game, and what lies on the way there. A trigger has the name of the place it leads to and works from
/// everywhere; "Close" leads back to the place above. Screen and Popup are there, Soon and SoonPopups are still to come: whoever
/// builds one of these gives it a scene of the same name and changes the word.
/// </summary>
static class FlowTree
{
    public static FlowMachine Build() => Connected(new("Root")
    {
        new FlowState("Boot", new SceneStateBehaviour("Boot"))
        {
            new FlowTrigger("BootResources", "TitleScreen"),
            Screen("TitleScreen"),
            Soon("IntroCutsceneScreen"),
            Soon("FTUEChooseHorseScreen"),
            Ride(),
        },
    }, [Menus(), .. Anywhere()]);

    static FlowState Ride() => With(
        new("Game", new HxGameSceneStateBehaviour("Game") { WhenUnloaded = SceneStateBehaviour.UnloadBehaviour.UnloadUnusedAssets })
        {
            new FlowTrigger("ReturnToGame", "Game"),
            new FlowTrigger("Reload", "Boot"),
        },
        Soon("GamePhotoMode", Soon("PhotoModeScreen", Soon("PhotoModeScreenshotScreen", Soon("SocialShareScreen")))));

    /// <summary>The menus lie on the title or on the ride, which waits below them.</summary>
    static FlowDynamicState Menus() => new("MenuFrameOverlay")
    {
        new FlowTrigger("StableStallScreen", "StablesScreen"),
        Screen("MainHubScreen",
            Soon("GameModesScreen",
                Soon("TimeTrialSelectScreen", Soon("TimeTrialOverviewScreen")),
                Soon("FlagChaseSelectScreen", Soon("FlagChaseOverviewScreen")),
                Soon("BarrelRacingSelectScreen", Soon("BarrelRacingOverviewScreen"))),
            Soon("DressUpCompSelectScreen",
                Soon("DressUpCompDetailsScreen", Soon("DressUpCompDressUpScreen")),
                Soon("DressUpCompSubmittedScreen"),
                Soon("DressUpCompResultsScreen")),
            Soon("ScoutScreen"),
            Soon("ScoutCorralledHorsesScreen"),
            Soon("StablesScreen", Soon("StableCareScreen"), Soon("StableHandSummaryScreen")),
            Soon("HorseRehabScreen"),
            Soon("EquipCosmeticsScreen"),
            Soon("Collection"),
            Soon("StoryHubScreen"),
            Soon("DailyMissionsScreen"),
            Soon("TradingScreen"),
            Soon("NPCCommunityCosmeticsScreen"),
            Soon("StoreScreen")),
    };

    /// <summary>What can lie on top of any other place.</summary>
    static FlowDynamicState[] Anywhere() =>
    [
        Popup("ConfirmationPopup"),

        // Riding and races
        .. SoonPopups("TimeTrialPausePopup", "FlagChasePausePopup", "BarrelRacingPausePopup", "QuitToyPopup", "CourseLockedInfoPopup"),
        .. SoonPopups("TimeTrialResultsScreen", "FlagChaseResultsScreen", "BarrelRacingResultsScreen"),
        .. SoonPopups("FlagChaseLevelUpScreen", "BarrelRacingLevelUpScreen"),
        .. SoonPopups("FlagChaseRankInfoPopup", "BarrelRacingRankInfoPopup", "NPCChallengerOfferScreen", "NPCCommunityBonusPopup"),

        // Horses
        .. SoonPopups("HorseSelectScreen", "ManageHorsePopup", "RenameHorsePopup"),
        .. SoonPopups("HorseTraitsPopup", "HorseTraitsStorePopup", "HorseTraitLevelUpScreen"),
        .. SoonPopups("HorseAttributePopup", "HorseLabelCustomizationPopup", "HorseBondLevelPopup"),
        .. SoonPopups("BondLevelUpPopup", "BondRewardSummaryPopup"),
        .. SoonPopups("HorsePurchaseSuccessPopup", "HorseTransferredPopup", "BuyStandardStallPopup", "StableHandSendConfirmationPopup"),
        .. SoonPopups("ZoneDetailsPopup", "SelectGachaModifierPopup", "GachaOddsPopup", "GachaModifierInfoPopup"),

        // The player
        .. SoonPopups("PlayerLevelPopup", "PlayerLevelUpPopup", "PlayerLevelRewardsPopup", "PlayerLevelFeatureUnlockedPopup"),
        .. SoonPopups("ClosetLevelPopup", "ClosetLevelUpPopup", "ClosetLevelRewardsPopup"),
        .. SoonPopups("RenameAvatarPopup", "DailyLogInPopup", "InboxPopup", "InventoryPopup"),
        .. SoonPopups("ConversationPopup", "CluePopup", "MissionTaskDetailsPopup", "OnboardingSlidesPopup", "GenericRewardsPopup"),

        // Clothes, tack and collection
        .. SoonPopups("EquipCosmeticsCartPopup", "CosmeticItemDetailsPopup", "CollectionSetPreviewPopup", "CollectionRewardTrackPopup"),
        .. SoonPopups("DressUpCompTagsNotMetPopup", "DressUpCompResultsBreakdownPopup"),

        // Shop
        .. SoonPopups("OfferDetailsScreen", "NotEnoughCurrencyPopup", "NotEnoughItemsPopup", "NotASubscriberPopup"),
        .. SoonPopups("SubscriptionConfirmedPopup", "SubscriptionRewardsPopup", "SubsLoginUpsellPopup", "PurchaseMissingTradeItemsPopup"),
        .. SoonPopups("WatchIVIPopup", "Offerwall", "OfferwallRewardPopup", "PurchaseRecoveryScreen"),

        // Settings
        Popup("LanguageSelectPopup"), Popup("SettingsPopup"),
        .. SoonPopups("EnableNotificationsPopup", "RateGamePopup", "AgeCognitiveGatePopup", "CloudSaveConflictScreen"),
    ];

    static FlowState Screen(string name, params ReadOnlySpan<FlowState> below) => With(new(name, new SceneStateBehaviour(name)), below);
    static FlowState Soon(string name, params ReadOnlySpan<FlowState> below) => With(new(name, new NotOpenYet()), below);
    static FlowDynamicState Popup(string name) => new(name, new SceneStateBehaviour(name)) { Back() };
    static IEnumerable<FlowDynamicState> SoonPopups(params string[] names) =>
        names.Select(name => new FlowDynamicState(name, new NotOpenYet()) { Back() });

    static FlowState With(FlowState state, params ReadOnlySpan<FlowState> below)
    {
        foreach (var child in below)
        {
            child.Add(Back());
            child.Add(Back("Back"));
            state.Add(child);
        }
        return state;
    }

    static FlowTrigger Back(string name = "Close") => new(name) { TriggerParent = true };

    /// <summary>Gives every place the triggers to all below it, and the boot state those to what can lie on top.</summary>
    static FlowMachine Connected(FlowState root, FlowDynamicState[] dynamic)
    {
        AddTriggers(root);
        var boot = root.FindState("Boot")!;
        foreach (var state in dynamic)
        {
            bool isMenu = state.Name == "MenuFrameOverlay";
            foreach (string name in AddTriggers(state)) boot.Add(new FlowTrigger(name) { ForceNestedDynamicState = !isMenu });
        }
        return new(root) { DynamicStates = dynamic, LoadingSceneKVP = LoadingScreens() };
    }

    static List<string> AddTriggers(FlowState state)
    {
        var below = new List<string>();
        foreach (var child in state) below.AddRange(AddTriggers(child));
        foreach (string name in below)
            if (state.GetTrigger(name) == null) state.Add(new FlowTrigger(name));
        below.Add(state.Name);
        return below;
    }

    /// <summary>The first one is shown where no name is given.</summary>
    static SceneKeyValuePair[] LoadingScreens() =>
    [
        new(HxFlowManager.TRANSITION_LOADING_SCREEN, HxFlowManager.TRANSITION_LOADING_SCREEN),
        new(HxFlowManager.BOOT_LOADING_SCREEN, HxFlowManager.BOOT_LOADING_SCREEN),
        new("GameLoadingScreen", "GameLoadingScreen"),
    ];
}
