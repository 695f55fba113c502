/// <summary>Adds the parts for barrel races to a ride.</summary>
static class BarrelRaces
{
    public static void Build(RideParts ride)
    {
        var race = new BarrelRacingToyManager();
        ride.Add(race);
        BarrelRacingToyUI.Build(ride, race);
    }

    /// <summary>Sets good results for the tutorial races in the practice game.</summary>
    [Practice]
    static void SetUp(GameState game)
    {
        var model = game.BarrelRacingModel;
        foreach (var (lesson, spared) in ((string, int)[])
            [("onboarding_course_01", 380), ("onboarding_course_02", 240), ("onboarding_course_03", 910)])
        {
            var race = BalancingManager.Get<BarrelRacesTable>().Get(lesson)!;
            model.AddNewBarrelRace(lesson, (int)race.Difficulty, race.TotalBarrels, race.PerfectTime * 1000 - spared);
        }
        model.WinsAtRank = 2;
        model.AvailableBarrelRaces.Replace(["bale_waltz", "clover_leaf", "bun_run"]);
        model.LastRollOverDate = Clock.Machine.GetUtcNow().UtcDateTime;
    }
}
