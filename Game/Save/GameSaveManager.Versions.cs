using Quorvik.Core.KVS;

partial class GameSaveManager
{
    const string KVS_HIGHEST_BOOT_VERSION_KEY = "highest_boot_version";
    /// <summary>The version of the game's data that this program writes.</summary>
    const int SAVE_VERSION = 7;

    /// <summary>A game that was saved by a newer version must not be opened by this one.</summary>
    public static bool IsCurrentAppVersionLowerThanHighestBooted() => VersionOf(App.Version) < GetHighestAppVersionBooted();

    public static bool HasBootedCurrentAppVersion() => VersionOf(App.Version) <= GetHighestAppVersionBooted();

    /// <summary>Brings an older saved game up to date.</summary>
    public void CheckForSaveVersionUpdating()
    {
        if (CurrentGameState is not { PlayerState: { SerialisedVersion: < SAVE_VERSION } player } state) return;
        foreach (var (version, update) in s_updates)
            if (version > player.SerialisedVersion) update(state);
        player.SerialisedVersion = SAVE_VERSION;
        Save();
    }

    /// <summary>What every new player has.</summary>
    internal static void BeginAnew(GameState state) => ApplyStartingValues(state, []);

    /// <summary>For a new player; or for one whose file has lost a part, and then only for that.</summary>
    static void ApplyStartingValues(GameState state, SaveChunk[] lost)
    {
        var values = BalancingSettings.Instance.StartingValues;
        if (lost.Length == 0 || lost.Contains(SaveChunk.Inventory))
        {
            state.Inventory.SetCurrency(CurrencyType.Soft, values.StartingSC);
            state.Inventory.SetCurrency(CurrencyType.Premium, values.StartingPC);
            GiveStartingItems(state, giveOnlyEnsuredItems: false);
        }
        if (lost.Length == 0 || lost.Contains(SaveChunk.Horse))
            state.HorseStalls.AddNewStalls(values.NumHorseStallsStandard, values.NumHorseStallsStandardSubs,
                values.NumHorseStallsRehab, values.NumHorseStallsRehabSubs);
        if (lost.Contains(SaveChunk.Progress)) RestoreProgress(state);
        if (lost.Contains(SaveChunk.Horse)) FitToLostHorses(state);
        if (state.PlayerState.SerialisedVersion == PlayerStateModel.NeverPlayed) state.PlayerState.SerialisedVersion = SAVE_VERSION;
    }

    /// <summary>
    /// From what the save and the settings remember beside it. Otherwise each level would bring its stalls and its reward a second time.
    /// </summary>
    static void RestoreProgress(GameState state)
    {
        if (Prefs.Has(BootLoadingScreen.USE_REGULAR_BOOT_LOADING_UI_KEY)) Lessons.Learn(state);
        if (HxCloudSaveIdentifier.Remembered is not { PlayerLevel: > 0 } before) return;
        (state.PlayerXP.PlayerLevel, state.PlayerXP.LastLevelUpProcessed) = (before.PlayerLevel, before.PlayerLevel);
        (state.ClosetXP.ClosetLevel, state.ClosetXP.LastLevelUpProcessed) = (before.ClosetLevel, before.ClosetLevel);
        state.StoryProgress.AddNewStorylineProgress(StoryManager.MAIN_STORYLINE_ID)
            .SetCurrentProgress(before.StoryChapter, before.StoryMission, 1, []);
    }

    /// <summary>The other parts of the game are whole, and know of horses and levels that the new part doesn't.</summary>
    static void FitToLostHorses(GameState state)
    {
        state.HorseStalls.AddStallsOfLevels(1, state.PlayerXP.PlayerLevel);
        // As many horses as seconds have passed since 1970 there never were, and the next time that number is higher still.
        state.PlayerHorseCollection.SkipHorseIDs(HxTimeKeeper.GetClockTime());
        state.TraitLevelUpPlayerTasks.Tasks.Clear();
    }

    static void GiveStartingItems(GameState state, bool giveOnlyEnsuredItems)
    {
        foreach (var item in BalancingManager.Get<StartingItemTable>().Rows)
            if (!giveOnlyEnsuredItems || (item.EnsureAlwaysOwned && state.Inventory.GetItemCount(item.ItemID) < item.Amount))
                state.Inventory.SetItemCount(item.ItemID, item.Amount);
    }

    static Version GetHighestAppVersionBooted() => VersionOf(DefaultSave.Instance.GetString(KVS_HIGHEST_BOOT_VERSION_KEY) ?? "");

    /// <summary>False when this version, or a newer one, has started here before.</summary>
    public static bool UpdateHighestAppVersionBooted()
    {
        if (HasBootedCurrentAppVersion()) return false;
        DefaultSave.Instance.SetString(KVS_HIGHEST_BOOT_VERSION_KEY, App.Version);
        return true;
    }

    /// <summary>Files only; the running game still has everything.</summary>
    public static void DeleteDefaultSave()
    {
        DefaultSave.Instance.DeleteFile();
        File.Delete(Path.Combine(App.DataFolder, "RemoteConfigCache.json"));
    }

    /// <summary>"1.2" is as new as "1.2.0".</summary>
    static Version VersionOf(string version)
    {
        int[] parts = [.. version.Split('.', '-', '+').Select(part => int.TryParse(part, out int number) ? Math.Max(0, number) : 0), 0, 0];
        return new(parts[0], parts[1], parts[2]);
    }
}
