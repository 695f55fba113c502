/// <summary>Shortcut for the best result of a race.</summary>
static class FlagChaseResults
{
    /// <summary>Null when the player hasn't ridden the race.</summary>
    public static FlagChaseModel.FlagChaseResultModel? Best(this FlagChaseRaceDef race) =>
        GameState.Instance.FlagChasesModel.GetFlagChase(race.RaceID, (int)race.Difficulty);
}
