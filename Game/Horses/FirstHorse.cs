/// <summary>Whoever has learned to ride has a horse, also when the saved game has lost them all.</summary>
static class FirstHorse
{
    /// <summary>When all who keep count of horses are there to see her come.</summary>
    public static Task<bool> Give(CollectionManager collection, HorseTraitLevelUpTasksManager traits, HxTimeKeeper time)
    {
        var horses = PlayerHorseManager.Instance;
        if (!HxTutorialManager.Instance.IsFTUEComplete()) return Task.FromResult(true);
        if (horses.GetOwnedHorses().Count == 0) horses.AddCustomHorse(BalancingSettings.Instance.StartingValues.StartingHorseIDs[0], null);
        if (!horses.GetOwnedHorses().ContainsKey(PlayerHorseManager.HorseCollection.CurrentRidingHorseID))
            horses.SetFirstValidHorseToCurrentRidingHorse();
        return Task.FromResult(true);
    }
}
