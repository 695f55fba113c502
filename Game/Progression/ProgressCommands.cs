/// <summary>Driver commands for levels and energies; they use the same methods as the game.</summary>
static class ProgressCommands
{
    const string Reason = "Driver";

    /// <summary>
    /// The lambdas run when a command or state is asked for, not here, so the managers needn't hold
    /// their final values when this is called.
    /// </summary>
    public static void Add()
    {
        // The level stands beside the last processed level, so a level-up that hasn't been handled
        // yet shows as a difference between the two.
        Driver.AddState("levels", static () => new
        {
            player = PlayerXPManager.Instance.GetPlayerLevel(),
            playerXP = PlayerXPManager.Instance.GetPlayerXPTowardsNextLevel(),
            playerProcessed = LevelUpManager.Instance.GetLastPlayerLevelProcessed(),
            closet = ClosetXPManager.Instance.GetClosetLevel(),
            closetXP = ClosetXPManager.Instance.GetClosetXPTowardsNextLevel(),
            closetProcessed = LevelUpManager.Instance.GetLastClosetLevelProcessed(),
        });
        // There must be just one state for each type of energy, because ToDictionary throws on a
        // repeated key.
        Driver.AddState("energy", static () => GameState.Instance.Energy.EnergyStates
            .ToDictionary(state => state.EnergyType.ToString(), state => state.CurrentEnergy));
        Driver.AddState("locations", static () => GameState.Instance.UnlockedLocations.UnlockedLocations.ToList());
        // The state is null while there is no overlay.
        Driver.AddState("frame", static () => MenuFrameOverlay.Instance?.Figures);
        Driver.Add("xp", "xp N", static words => PlayerXPManager.Instance.IncrementXP((int)words.Number(), Reason));
        Driver.Add("closet-xp", "closet-xp N", static words => ClosetXPManager.Instance.IncrementXP((int)words.Number(), "", Reason));
        Driver.Add("level", "level N", static words => PlayerXPManager.Instance.OverridePlayerLevel((int)words.Number(), Reason, true));
        Driver.Add("energy", "energy TYPE N", static words =>
        {
            // Upper and lower case must match the enum, as ignoreCase isn't passed. The type has
            // to be read before the number, since both come from the same words in order.
            if (!Enum.TryParse(words.Word(), out EnergyType type)) throw new DriverException("There is no such type of energy.");
            // A refusal becomes an exception; otherwise the command would seem to have worked.
            if (!EnergyManager.Instance.IncrementEnergy(type, (int)words.Number(), Reason, allowOverflow: true))
                throw new DriverException("There is not enough energy.");
        });
    }
}
