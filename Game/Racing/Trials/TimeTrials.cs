/// <summary>Adds the parts for time trials to a ride.</summary>
static class TimeTrials
{
    public static void Build(RideParts ride)
    {
        var trial = new TimeTrialToyManager();
        ride.Add(trial);
        TimeTrialToyUI.Build(ride, trial);
    }

    /// <summary>In the practice game, three trials are available that the player hasn't ridden yet.</summary>
    [Practice]
    static void SetUp(GameState game)
    {
        game.TimeTrialsModel.AvailableTimeTrials.Replace(["breakfast_round", "lark_dash", "two_fords"]);
        game.TimeTrialsModel.LastRollOverDate = Clock.Machine.GetUtcNow().UtcDateTime;
    }
}
