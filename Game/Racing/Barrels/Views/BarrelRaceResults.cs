/// <summary>Short for the best run of a course.</summary>
static class BarrelRaceResults
{
    /// <summary>Null for a course that the player has not ridden.</summary>
    public static BarrelRacingModel.BarrelRaceResultModel? Best(this BarrelRaceDef course) =>
        GameState.Instance.BarrelRacingModel.GetBarrelRace(course.BarrelRacingID, (int)course.Difficulty);
}
