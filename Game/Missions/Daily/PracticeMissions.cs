/// <summary>Starts a new set of daily missions in the practice game.</summary>
static class PracticeMissions
{
    const string Set = "daily_middle_4";

    [Practice]
    static void SetUp(GameState game) => game.DailyMissions.SetupObjectiveSet(Set, HxTimeKeeper.GetClockTime());
}
