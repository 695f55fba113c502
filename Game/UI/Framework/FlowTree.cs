using Quorvik.TreeFlowManager;

/// <summary>
/// Every place of the game, and what lies on the way there. A trigger has the name of the place it leads to and works from
/// everywhere; "Close" leads back to the place above. Each place is the scene of its name.
/// </summary>
static class FlowTree
{
    /// <summary>What can lie on top of any other place.</summary>
    static readonly string[] s_popups =
    [
        "ConfirmationPopup",
        // Also from the settings, which it leads back to.
        "IntroCutsceneScreen",

        // Riding and races
        "TimeTrialPausePopup",
        "TimeTrialRetryPopup",
        "FlagChasePausePopup",
        "BarrelRacingPausePopup",
        // They lead back to the offer or to all courses, wherever it was chosen.
        "BarrelRacingOverviewScreen",
        "FlagChaseOverviewScreen",
        "NPCCommunityCosmeticsScreen",
        "QuitToyPopup",
        "CourseLockedInfoPopup",
        "TimeTrialResultsScreen",
        "FlagChaseResultsScreen",
        "BarrelRacingResultsScreen",
        "FlagChaseLevelUpScreen",
        "BarrelRacingLevelUpScreen",
        "FlagChaseRankInfoPopup",
        "BarrelRacingRankInfoPopup",
        "NPCChallengerOfferScreen",
        "NPCCommunityBonusPopup",

        // Horses
        "HorseSelectScreen",
        "ManageHorsePopup",
        "RenameHorsePopup",
        "HorseTraitsPopup",
        "HorseTraitsStorePopup",
        "HorseTraitLevelUpScreen",
        "HorseAttributePopup",
        "HorseLabelCustomizationPopup",
        "HorseBondLevelPopup",
        "BondLevelUpPopup",
        "BondRewardSummaryPopup",
        "HorsePurchaseSuccessPopup",
        "HorseTransferredPopup",
        "BuyStandardStallPopup",
        "StableHandSendConfirmationPopup",
        "ZoneDetailsPopup",
        "SelectGachaModifierPopup",
        "GachaOddsPopup",
        "GachaModifierInfoPopup",

        // The player
        "PlayerLevelPopup",
        "PlayerLevelUpPopup",
        "PlayerLevelRewardsPopup",
        "PlayerLevelFeatureUnlockedPopup",
        "PlayerLevelInfoPopup",
        "ClosetLevelPopup",
        "ClosetLevelUpPopup",
        "ClosetLevelRewardsPopup",
        "ClosetLevelInfoPopup",
        "RenameAvatarPopup",
        "DailyLogInPopup",
        "InboxPopup",
        "MorningLetterPopup",
        "InventoryPopup",
        "ConversationPopup",
        "CluePopup",
        "MissionTaskDetailsPopup",
        "OnboardingSlidesPopup",
        "GenericRewardsPopup",

        // Clothes, tack and collection
        "EquipCosmeticsCartPopup",
        "CosmeticItemDetailsPopup",
        "SocialShareScreen",
        "CollectionSetPreviewPopup",
        "CollectionRewardTrackPopup",
        "DressUpCompInfoPopup",
        "DressUpCompTagsNotMetPopup",
        "DressUpCompResultsBreakdownPopup",

        // Shop: it leads back to what was to be paid for.
        "StoreScreen",
        "OfferDetailsScreen",
        "NotEnoughCurrencyPopup",
        "NotEnoughItemsPopup",
        "NotASubscriberPopup",
        "SubscriptionConfirmedPopup",
        "SubscriptionRewardsPopup",
        "SubsLoginUpsellPopup",
        "PurchaseMissingTradeItemsPopup",
        "WatchIVIPopup",
        "Offerwall",
        "OfferwallRewardPopup",
        "PurchaseRecoveryScreen",

        // Settings
        "LanguageSelectPopup",
        "SettingsPopup",
        "HxCredits",
        "EnableNotificationsPopup",
        "RateGamePopup",
        "AgeCognitiveGatePopup",
        "CloudSaveConflictScreen",
    ];

    public static FlowMachine Build() => Connected(new("Root")
    {
        new FlowState("Boot", new SceneStateBehaviour("Boot"))
        {
            new FlowTrigger("BootResources", "TitleScreen"),
            Place("TitleScreen"),
            Place("FTUEChooseHorseScreen"),
            Ride(),
        },
    }, [Menus(), .. s_popups.Select(Popup)]);

    static FlowState Ride() => With(
        new("Game", new HxGameSceneStateBehaviour("Game") { WhenUnloaded = SceneStateBehaviour.UnloadBehaviour.UnloadUnusedAssets })
        {
            new FlowTrigger("ReturnToGame", "Game"),
            new FlowTrigger("Reload", "Boot"),
            new FlowTrigger("GamePhotoMode", "PhotoModeScreen"),
        },
        // Side by side: from both the way back leads to the ride.
        Place("PhotoModeScreen"),
        Place("PhotoModeScreenshotScreen"));

    /// <summary>The menus lie on the title or on the ride, which waits below them.</summary>
    static FlowDynamicState Menus() => new("MenuFrameOverlay", new SceneStateBehaviour("MenuFrameOverlay"))
    {
        new FlowTrigger("StableStallScreen", "StablesScreen"),
        Place("MainHubScreen",
            Place("GameModesScreen",
                Place("TimeTrialSelectScreen",
                    Place("TimeTrialOverviewScreen")),
                Place("FlagChaseSelectScreen",
                    Place("FlagChaseSelectFromAllScreen")),
                Place("BarrelRacingSelectScreen",
                    Place("BarrelRacingSelectFromAllScreen"))),
            Place("DressUpCompSelectScreen",
                Place("DressUpCompDetailsScreen",
                    Place("DressUpCompDressUpScreen")),
                Place("DressUpCompSubmittedScreen"),
                Place("DressUpCompResultsScreen")),
            Place("ScoutScreen"),
            Place("ScoutScreenOld"),
            Place("ScoutCorralledHorsesScreen"),
            Place("StablesScreen",
                Place("StableCareScreen"),
                Place("StableHandSummaryScreen")),
            Place("HorseRehabScreen"),
            Place("EquipCosmeticsScreen"),
            Place("Collection"),
            Ledger(),
            Place("TradingScreen")),
    };

    /// <summary>Two pages in one cover; the way back leads out of it.</summary>
    static FlowState Ledger()
    {
        var ledger = Place("MissionsHubScreen");
        foreach (string name in (ReadOnlySpan<string>)["StoryHubScreen", "DailyMissionsScreen"])
        {
            var page = Place(name);
            foreach (string back in (ReadOnlySpan<string>)["Close", "Back"]) page.Add(new FlowTrigger(back, "MainHubScreen"));
            ledger.Add(page);
        }
        return ledger;
    }

    static FlowState Place(string name, params ReadOnlySpan<FlowState> below) => With(new(name, new SceneStateBehaviour(name)), below);

    static FlowDynamicState Popup(string name) => new(name, new SceneStateBehaviour(name)) { Back(), Back("Back") };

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
        new(HxFlowManager.OFFERWALL_LOADING_SCREEN, HxFlowManager.OFFERWALL_LOADING_SCREEN),
    ];
}
