/// <summary>Screens that tutorials refer to.</summary>
enum TutorialHxWindow
{
    None, MainHubScreen, EquipCosmeticsScreen, RenameAvatarPopup, FTUEChooseHorseScreen, GameScreen, ConversationPopup, ScoutScreen,
    ScoutCorralledHorsesScreen, HorseRehabScreen, StablesScreen, BuyStandardStallPopup, GameModesScreen, DressUpCompSelectScreen,
    DressUpCompDetailsScreen, DressUpCompDressUpScreen, TimeTrialSelectScreen, TimeTrialOverviewScreen, PlayerLevelRewardsPopup,
    EquipCosmeticsCartPopup, ClosetLevelPopup, PlayerLevelFeatureUnlockedPopup, StoryHubScreen, DressUpCompResultsScreen,
    GenericRewardsPopup, FlagChaseSelectScreen, FlagChaseOverviewScreen, NPCCommunityCosmeticsScreen, FlagChaseResultsScreen,
    BarrelRacingSelectScreen, BarrelRacingOverviewScreen, BarrelRacingResultsScreen = 32, TradingScreen, StableStallScreen,
    PlayerLevelPopup,
}
