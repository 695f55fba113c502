/// <summary>Makes sure that a player who has chosen the first horse owns one, even if the saved game has lost them.</summary>
static class FirstHorse
{
    /// <summary>Runs as a step of the start, after the managers that react to new horses.</summary>
    public static Task<bool> Give(CollectionManager collection, HorseTraitLevelUpTasksManager traits, HxTimeKeeper time)
    {
        var horses = PlayerHorseManager.Instance;
        if (!HxTutorialManager.Instance.IsTutorialCompleted("Intro_ChooseHorse")) return Task.FromResult(true);
        if (horses.GetOwnedHorses().Count == 0) horses.AddCustomHorse(BalancingSettings.Instance.StartingValues.StartingHorseIDs[0], null);
        if (!horses.GetOwnedHorses().ContainsKey(PlayerHorseManager.HorseCollection.CurrentRidingHorseID))
            horses.SetFirstValidHorseToCurrentRidingHorse();
        return Task.FromResult(true);
    }
}
