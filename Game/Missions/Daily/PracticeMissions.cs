/// <summary>The day of the practice game has just begun.</summary>
static class PracticeMissions
{
    const string Set = "daily_middle_4";

    [Practice]
    static void Share(GameState game) => game.DailyMissions.SetupObjectiveSet(Set, HxTimeKeeper.GetClockTime());
}
