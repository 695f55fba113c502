/// <summary>What barrel races bring into a ride.</summary>
static class BarrelRaces
{
    public static void Build(RideParts ride)
    {
        var race = new BarrelRacingToyManager();
        ride.Add(race);
        BarrelRacingToyUI.Build(ride, race);
    }

    [Practice]
    static void Share(GameState game)
    {
        var model = game.BarrelRacingModel;
        foreach (string lesson in (ReadOnlySpan<string>)["onboarding_course_01", "onboarding_course_02", "onboarding_course_03"])
            model.AddNewBarrelRace(lesson, (int)Difficulties.Easy, 3, PerfectLesson);
        model.WinsAtRank = 2;
        model.AvailableBarrelRaces.Replace(["bale_waltz", "clover_leaf", "bun_run"]);
        model.LastRollOverDate = Clock.Machine.GetUtcNow().UtcDateTime;
    }

    /// <summary>Milliseconds; faster than any table asks for.</summary>
    const int PerfectLesson = 9_000;
}
