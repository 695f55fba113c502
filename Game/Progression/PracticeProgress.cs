/// <summary>The progress of the player in the practice game.</summary>
static class PracticeProgress
{
    public const int Level = 12;
    const int ClosetLevel = 6;

    [Practice]
    static void SetUp(GameState game)
    {
        (game.PlayerXP.PlayerLevel, game.PlayerXP.LastLevelUpProcessed) = (Level, Level);
        (game.ClosetXP.ClosetLevel, game.ClosetXP.LastLevelUpProcessed) = (ClosetLevel, ClosetLevel);
        // The limit is inclusive: with Level at 12, a location that needs 12 is unlocked and one
        // that needs 13 is not.
        foreach (var location in BalancingManager.Get<LocationDefTable>().Rows)
            if (location.PlayerLevelReq <= Level) game.UnlockedLocations.UnlockLocation(location.LocationID);
    }
}
