/// <summary>The parts of the yard that new players don't see at once. The values are saved.</summary>
[Flags]
enum YardParts
{
    None = 0,
    Calendar = 1,
    Letters = 2,
    Errands = 4,
    /// <summary>The cards that open barrel races and flag chases directly.</summary>
    Barrels = 8,
    Flags = 16,
    Offers = 32,
    Bag = 64,
    Ledger = 128,
    Store = 256,
    RaceEnergy = 512,
    WardrobeLevel = 1024,
    ScoutTokens = 2048,
    All = 4095,
}
