/// <summary>What the driver can do with a flag chase.</summary>
static class FlagChaseCommands
{
    static FlagChaseToyManager? Race => GameplaySystemsManager.GetSystem<FlagChaseToyManager>();

    public static void Add()
    {
        Driver.Add("flag-lesson", "flag-lesson 1|2|3|4", static words =>
        {
            string[] steps = [FlagChaseManager.FTUE_RACE_ONE_ID, FlagChaseManager.FTUE_RACE_TWO_ID, FlagChaseManager.FTUE_RACE_THREE_ID,
                FlagChaseManager.FTUE_FINAL_STEP_ID];
            int next = (int)words.Number();
            for (int i = 0; i < steps.Length; i++) GameState.Instance.Tutorials.SaveTutorialState(steps[i], i + 1 < next);
        });
        Driver.Add("flags", "flags RACE [RANK]", static words =>
        {
            // Also one that there is not: the game has to cope with it.
            string id = words.Word();
            var race = BalancingManager.Get<FlagChaseTable>().GetHighestRace(id, (Difficulties)(int)words.NumberOr(0));
            FlagChaseManager.Instance.SetCurrentRace(new(race ?? new() { RaceID = id }), validate: false);
            if (!FlagChaseManager.Instance.PlayNPCRacing(null)) throw new DriverException("The flow is busy.");
        });
        Driver.Tell("flags", static () =>
        {
            var model = GameState.Instance.FlagChasesModel;
            return new
            {
                offered = FlagChaseManager.Instance.GetCurrentAvailableRaceIDs(), rank = 4 - model.SkillLevel, wins = model.WinsAtRank,
                rollover = FlagChaseManager.Instance.GetTimeTillRollover(),
                best = model.FlagChaseResults.ToDictionary(static best => $"{best.CourseID} {best.Difficulty}",
                    static best => new { place = best.Placement, time = best.TimeTakenMsec }),
            };
        });
        Driver.Tell("chase", static () => Race is { CurrentRaceCourse: { } course, PlayerRaceAgent: { } player } race ? new
        {
            course = FlagChaseManager.Instance.CurrentRaceID, running = race.Running, clock = race.RaceTime, progress = race.Progress,
            place = player.Placement, taken = player.CollectedFlags.Count,
            flags = course.FlagCheckpoints.Select(static post => post.RemainingFlags).ToArray(), next = player.TargetCheckPointIndex,
            isOut = player.Eliminated,
            rivals = FlagChaseAIManager.Instance?.RaceAgents.Select(static rival => new
            {
                name = rival.Owner.Name, place = rival.Placement, come = MathF.Round(rival.DistanceOnCourse), isOut = rival.Eliminated,
                speed = MathF.Round(rival.Horse.HorseController.CurrentSpeed, 1), at = rival.Transform.Position,
            }).ToArray(),
            result = race.IsOver ? FlagChaseManager.Instance.PrevAttemptStarsEarned : (int?)null,
        } : null);
    }
}
