using Quorvik.Platform;

/// <summary>The player of the practice game has ordered it early, and not opened the letter yet.</summary>
static class PracticePreorder
{
    [Practice]
    static void Order(GameState game) => PracticeStores.Remember(new("practice-preregistration", "preregistration",
        PracticeOrderState.Confirmed, GuardedClock.Now));
}
