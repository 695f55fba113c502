/// <summary>Short for the best run of a race.</summary>
static class FlagChaseResults
{
    /// <summary>Null for a race that the player has not ridden.</summary>
    public static FlagChaseModel.FlagChaseResultModel? Best(this FlagChaseRaceDef race) =>
        GameState.Instance.FlagChasesModel.GetFlagChase(race.RaceID, (int)race.Difficulty);
}
