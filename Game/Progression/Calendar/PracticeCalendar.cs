/// <summary>The practice player has come for six days, and has had her stamp today.</summary>
static class PracticeCalendar
{
    const string Calendar = "calendar_valley";
    const int Stamps = 6;

    [Practice]
    static void Share(GameState game) =>
        game.DailyCalendarsProgress.SetCurrentProgress(Calendar, Stamps, HxTimeKeeper.GetClockTime());
}
