/// <summary>The elements of the menu frame that a window can request.</summary>
[Flags]
enum MenuFrameElements
{
    None = 0,
    MainHubButton = 1,
    BackButton = 2,
    /// <summary>Also makes the counters of currencies open the store.</summary>
    StoreButton = 4,
    StoryHubButton = 8,
    PlayerLevel = 16,
    ClosetLevel = 32,
    SoftCurrency = 64,
    PremiumCurrency = 128,
    ScoutTokens = 256,
    GameModeEnergy = 1024,
    DisableVelqorID = 2048,
    InventoryButton = 4096,
}
