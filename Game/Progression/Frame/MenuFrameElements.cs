/// <summary>What a window wants to have around it.</summary>
[Flags]
enum MenuFrameElements
{
    None = 0,
    MainHubButton = 1,
    BackButton = 2,
    /// <summary>With it, the counters of money lead to the store as well.</summary>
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
