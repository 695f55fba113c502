/// <summary>What time trials bring into a ride.</summary>
static class TimeTrials
{
    public static void Build(RideParts ride)
    {
        var trial = new TimeTrialToyManager();
        ride.Add(trial);
        TimeTrialToyUI.Build(ride, trial);
    }

    /// <summary>Three are on offer that she has not ridden yet.</summary>
    [Practice]
    static void Share(GameState game)
    {
        game.TimeTrialsModel.AvailableTimeTrials.Replace(["breakfast_round", "lark_dash", "two_fords"]);
        game.TimeTrialsModel.LastRollOverDate = Clock.Machine.GetUtcNow().UtcDateTime;
    }
}
