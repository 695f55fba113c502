/// <summary>In the practice game, the player has visited on six days and collected the reward of today.</summary>
static class PracticeCalendar
{
    const string Calendar = "calendar_valley";
    const int Stamps = 6;

    [Practice]
    internal static void SetUp(GameState game) =>
        game.DailyCalendarsProgress.SetCurrentProgress(Calendar, Stamps, HxTimeKeeper.GetClockTime());
}
