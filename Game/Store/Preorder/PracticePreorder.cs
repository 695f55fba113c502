using Quorvik.Platform;

/// <summary>In the practice game, the player has preordered the game and hasn't opened the message with the gift yet.</summary>
static class PracticePreorder
{
    [Practice]
    static void Order(GameState game) => PracticeStores.Remember(new("practice-preregistration", "preregistration",
        PracticeOrderState.Confirmed, GuardedClock.Now));
}
