/// <summary>What the driver can do with a barrel race.</summary>
static class BarrelRaceCommands
{
    const float LongestSeconds = 200;

    public static void Add()
    {
        Driver.Add("race", "race steady|keen|clumsy [SECONDS], race again", Ride);
        // Traits would make the times of one horse those of no other.
        Driver.Add("plain-horse", "plain-horse", static _ =>
        {
            var horse = PlayerHorseManager.Instance.GetCurrentRidingHorse()!;
            horse.Traits.Clear();
            MissionTasksManager.Instance.RemoveTraitLevelUpTasks(horse.ID);
        });
        Driver.Add("lesson", "lesson 1|2|3|4", static words =>
        {
            string[] steps = [BarrelRacingManager.FTUE_COURSE_ONE_ID, BarrelRacingManager.FTUE_COURSE_TWO_ID,
                BarrelRacingManager.FTUE_COURSE_THREE_ID, BarrelRacingManager.FTUE_FINAL_STEP_ID];
            int next = (int)words.Number();
            for (int i = 0; i < steps.Length; i++) GameState.Instance.Tutorials.SaveTutorialState(steps[i], i + 1 < next);
        });
        Driver.Add("barrels", "barrels RACE", static words =>
        {
            // Also one that there is not: the game has to cope with it.
            string id = words.Word();
            var race = BalancingManager.Get<BarrelRacesTable>().Rows.FirstOrDefault(row => row.BarrelRacingID == id);
            BarrelRacingManager.Instance.SetCurrentRace(new(race ?? new() { BarrelRacingID = id }), validate: false);
            if (!BarrelRacingManager.Instance.PlayBarrelRace(null)) throw new DriverException("The flow is busy.");
        });
        Driver.Tell("barrels", static () =>
        {
            var model = GameState.Instance.BarrelRacingModel;
            BarrelRacingManager.Instance.TryRefreshRaceIDs();
            // Best times by race, in milliseconds.
            var told = model.BarrelRacingResults.ToDictionary(best => best.CourseID, best => best.TimeTakenMsec);
            (told["rank"], told["wins"], told["rollover"]) =
                (4 - model.SkillLevel, model.WinsAtRank, BarrelRacingManager.Instance.GetTimeTillRollover());
            return told;
        });
        Driver.Tell("race", static () => Race is { CurrentBarrelRace: { } course } race ? new
        {
            course = BarrelRacingManager.Instance.CurrentCourseData.Definition.BarrelRacingID, running = race.Running,
                clock = race.ElapsedTime,
            progress = race.Progress / course.PinkLine.TotalLength, barrel = BarrelRacingToyManager.CurrentBarrelIndex,
                knocks = race.Knocks,
            result = race.CompletedCourse ? BarrelRacingManager.Instance.PrevAttemptStarsEarned : (int?)null,
        } : null);
    }

    static BarrelRacingToyManager? Race => GameplaySystemsManager.GetSystem<BarrelRacingToyManager>();

    /// <summary>To the end of the race, or for so many seconds; a clumsy rider stops after the first barrel has fallen.</summary>
    static async Task<object?> Ride(DriverWords words, CancellationToken stop)
    {
        if (Race is not { CurrentBarrelRace: { } course } race) throw new DriverException("There is no barrel race.");
        string manner = words.Word();
        if (manner == "again")
        {
            await race.RetryBarrelRace();
            return null;
        }
        if (!Enum.TryParse(manner, ignoreCase: true, out RaceRider.Style style))
            throw new DriverException("He rides steady, keen or clumsy.");
        await Loop.Until(() => race.Running, stop);
        using var rider = new RiderScope(race, course, style);
        double until = Clock.Time + words.NumberOr(LongestSeconds);
        while (race.Running && Clock.Time < until && !(style == RaceRider.Style.Clumsy && race.Knocks > 0)) await Loop.NextFrame(stop);
        return new { race.ElapsedTime, race.Knocks, race.CompletedCourse, stars = BarrelRacingManager.Instance.PrevAttemptStarsEarned };
    }

    /// <summary>Puts him in the saddle for as long as the command runs.</summary>
    sealed class RiderScope : IDisposable
    {
        readonly SceneObject m_rider;

        public RiderScope(BarrelRacingToyManager race, BarrelRace course, RaceRider.Style style)
        {
            m_rider = new("Scripted rider")
            {
                new RaceRider
                {
                    Manner = style, Line = course.Layout.Line, Progress = () => race.Progress,
                    Lure = () => style == RaceRider.Style.Clumsy && race.Knocks == 0 ? course.GetBarrel(0).Transform.Position : null,
                },
            };
            race.Owner.Add(m_rider);
        }

        public void Dispose() => m_rider.Destroy();
    }
}
