/// <summary>Driver commands for barrel races.</summary>
static class BarrelRaceCommands
{
    public static void Add()
    {
        RaceCommands.Add();
        Driver.Add("barrels", "barrels RACE", static (words, stop) =>
        {
            // Unknown IDs are allowed, to test how the game reacts.
            string id = words.Word();
            var race = BalancingManager.Get<BarrelRacesTable>().Rows.FirstOrDefault(row => row.BarrelRacingID == id);
            // An unknown race gets a blank definition that carries just its ID. Validation must
            // stay off, because it would replace a course that is neither in the table nor on
            // offer with one that has no ID.
            BarrelRacingManager.Instance.SetCurrentRace(new(race ?? new() { BarrelRacingID = id }), validate: false);
            return LevelCommands.Begin(static () => BarrelRacingManager.Instance.PlayBarrelRace(null), stop);
        });
        // The figures share one dictionary with the times. Rank runs against skill: a SkillLevel
        // of 3 is told as 1, and 0 as 4.
        Driver.AddState("barrels", static () =>
        {
            var model = GameState.Instance.BarrelRacingModel;
            // An overdue offer is renewed first, so that the rollover told below belongs to the
            // new offer.
            BarrelRacingManager.Instance.TryRefreshRaceIDs();
            // Best times by race, in milliseconds.
            var told = model.BarrelRacingResults.ToDictionary(best => best.CourseID, best => best.TimeTakenMsec);
            (told["rank"], told["wins"], told["rollover"]) =
                (4 - model.SkillLevel, model.WinsAtRank, BarrelRacingManager.Instance.GetTimeTillRollover());
            return told;
        });
        // Null unless a race system exists and has a current race. Progress is a share of the
        // line's length, so 30 along a line of 120 is 0.25. The result stays null until the course
        // is completed, which keeps an unfinished race apart from one that earned nothing.
        Driver.AddState("race", static () => Race is { CurrentBarrelRace: { } course } race ? new
        {
            course = BarrelRacingManager.Instance.CurrentCourseData.Definition.BarrelRacingID, running = race.Running,
                clock = race.ElapsedTime,
            progress = race.Progress / course.PinkLine.TotalLength, barrel = BarrelRacingToyManager.CurrentBarrelIndex,
                knocks = race.Knocks,
            result = race.CompletedCourse ? BarrelRacingManager.Instance.PrevAttemptStarsEarned : (int?)null,
        } : null);
    }

    static BarrelRacingToyManager? Race => GameplaySystemsManager.GetSystem<BarrelRacingToyManager>();
}
