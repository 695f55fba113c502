/// <summary>Shortcut for the best result of a course.</summary>
static class BarrelRaceResults
{
    /// <summary>Null when the player hasn't ridden the course.</summary>
    public static BarrelRacingModel.BarrelRaceResultModel? Best(this BarrelRaceDef course) =>
        GameState.Instance.BarrelRacingModel.GetBarrelRace(course.BarrelRacingID, (int)course.Difficulty);
}
