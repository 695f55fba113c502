/// <summary>Until players choose one themselves, the first of the three on the ranch belongs to whoever has none.</summary>
static class FirstHorse
{
    /// <summary>When all who keep count of horses are there to see her come.</summary>
    public static Task<bool> Give(CollectionManager collection, HorseTraitLevelUpTasksManager traits, HxTimeKeeper time)
    {
        var horses = PlayerHorseManager.Instance;
        if (horses.GetOwnedHorses().Count == 0) horses.AddCustomHorse(BalancingSettings.Instance.StartingValues.StartingHorseIDs[0], null);
        if (!horses.GetOwnedHorses().ContainsKey(PlayerHorseManager.HorseCollection.CurrentRidingHorseID))
            horses.SetFirstValidHorseToCurrentRidingHorse();
        return Task.FromResult(true);
    }
}
