using Quorvik.Core;

/// <summary>What brings a game that an earlier version has saved to the next version of its data.</summary>
partial class GameSaveManager
{
    const string FormerRarity = "_legendary_", PresentRarity = "_epic_";
    /// <summary>The game has no carrots any more; who had some gets as much of the other.</summary>
    const string FormerTreat = "carrot", PresentTreat = "oats";

    /// <summary>By the version that the game has afterwards; all above its own are done, the lowest first.</summary>
    static readonly SortedDictionary<int, Action<GameState>> s_updates = new()
    {
        [2] = UpdateToSaveVersion2, [3] = UpdateToSaveVersion3, [4] = UpdateToSaveVersion4, [5] = UpdateToSaveVersion5,
        [6] = UpdateToSaveVersion6, [7] = UpdateToSaveVersion7,
    };

    /// <summary>Whoever has played for so long needs no watching over her first rides.</summary>
    static void UpdateToSaveVersion2(GameState state) => HxAnalytics.Gameplay.SetFTUECheckComplete();

    /// <summary>What used to be legendary is epic; nobody holds more than the limit; and what is held has brought its closet XP.</summary>
    static void UpdateToSaveVersion3(GameState state)
    {
        RenameItems(state.Inventory);
        var horses = state.PlayerHorseCollection;
        foreach (var horse in horses.OwnedHorses.Values.Concat(horses.RehomedHorses.Values)) RenameCosmetics(horse);
        int earned = LimitItems(state.Inventory), missing = earned - ClosetXPSoFar(state.ClosetXP);
        if (missing > 0) ClosetXPManager.Instance.IncrementXP(missing, "", new("SaveMigration"));
    }

    static void RenameItems(InventoryModel inventory)
    {
        foreach (var item in BalancingManager.Get<ItemTable>().Rows)
        {
            if (!item.ItemID.Contains(PresentRarity)) continue;
            string former = item.ItemID.Replace(PresentRarity, FormerRarity);
            int amount = inventory.GetItemCount(former);
            if (amount <= 0) continue;
            inventory.SetItemCount(former, 0);
            inventory.SetItemCount(item.ItemID, amount);
        }
    }

    static void RenameCosmetics(HorseModel horse)
    {
        for (var slot = HorseCosmeticSlot.None; slot < HorseCosmeticSlot.Count; slot++)
            if (horse.GetEquippedCosmetic(slot) is { } worn && worn.Contains(FormerRarity))
                horse.EquipCosmetic(slot, worn.Replace(FormerRarity, PresentRarity), notify: false);
    }

    /// <summary>Gives the closet XP of all that is left and that did not come with the game.</summary>
    static int LimitItems(InventoryModel inventory)
    {
        var startingItems = BalancingManager.Get<StartingItemTable>();
        int closetXP = 0;
        foreach (var item in BalancingManager.Get<ItemTable>().Rows)
        {
            if (inventory.GetItemCount(item.ItemID) > item.ItemLimit) inventory.SetItemCount(item.ItemID, item.ItemLimit);
            if (inventory.GetItemCount(item.ItemID) > 0 && !startingItems.TryGet(item.ItemID, out _))
                closetXP += RewardManager.GetClosetXPEarnedForItem(item.ItemID);
        }
        return closetXP;
    }

    static int ClosetXPSoFar(ClosetXPModel closet) =>
        closet.XPTowardsNextLevel
        + BalancingManager.Get<ClosetLevelDefTable>().Rows.TakeWhile(row => row.Level <= closet.ClosetLevel).Sum(row => row.XPRequired);

    /// <summary>Horses from before there were traits get a temperament and traits of their own.</summary>
    static void UpdateToSaveVersion4(GameState state)
    {
        bool hasLearned = HxTutorialManager.Instance.IsFTUEComplete();
        foreach (var horse in state.PlayerHorseCollection.OwnedHorses.Values)
        {
            HorseGachaManager.Instance.ChooseAttributeAndTraitsForExistingHorse(horse);
            if (hasLearned) HorseTraitLevelUpTasksManager.Instance.GenerateLevelUpTasksForHorse(horse, sendAnalytics: false);
            HxQemTracking.SendHorseLookUpEvent(horse, "Stables");
        }
        foreach (var horse in state.PlayerHorseCollection.RehomedHorses.Values) Complete(horse, "Rehomed");
        foreach (var scouted in state.ScoutingSession.Horses) Complete(scouted.Horse, scouted.State.ToString());

        static void Complete(HorseModel horse, string cause)
        {
            HorseGachaManager.Instance.ChooseAttributeAndTraitsForExistingHorse(horse);
            HxQemTracking.SendHorseLookUpEvent(horse, cause);
        }
    }

    /// <summary>Traits take a gift to grow, levels bring recipes, and one can trade.</summary>
    static void UpdateToSaveVersion5(GameState state)
    {
        foreach (var horse in state.PlayerHorseCollection.OwnedHorses.Values)
            for (int i = 0; i < horse.Traits.Count; i++)
                if (horse.Traits[i].LevelUpTaskType != PlayerTaskType.None)
                    HorseTraitLevelUpTasksManager.Instance.ChooseNewTraitLevelUpCost(horse, i);
        int level = PlayerXPManager.Instance.GetPlayerLevel();
        foreach (var row in BalancingManager.Get<PlayerLevelDefTable>().Rows)
            if (row.Level <= level && row.TradeDefsRewardID.Length > 0) RewardManager.Instance.GiveReward(row.TradeDefsRewardID);
        int treats = Inventory.Instance.GetItemCount(FormerTreat);
        if (treats > 0) Inventory.Instance.IncrementItem(PresentTreat, treats, "SaveMigration");
        Inventory.Instance.RemoveItemAndAllCountFromTrackingEntirely(FormerTreat);
        if (TradingManager.Instance.TradingUnlocked)
            TradingManager.SendTradingFunnelEvent(TradingFunnelSteps.FunnelSteps.TradingUnlock);
    }

    /// <summary>Results count for each difficulty by itself: those so far stand for all that the player has reached.</summary>
    static void UpdateToSaveVersion6(GameState state)
    {
        var flags = state.FlagChasesModel;
        foreach (var race in BalancingManager.Get<FlagChaseTable>().Rows)
            if (IsReached(race.Difficulty, flags) && flags.GetFlagChase(race.RaceID, (int)Difficulties.Easy) is { } easy)
                flags.AddNewFlagChase(easy.CourseID, (int)race.Difficulty, easy.Placement, easy.TimeTakenMsec);
        var barrels = state.BarrelRacingModel;
        foreach (var race in BalancingManager.Get<BarrelRacesTable>().Rows)
            if (IsReached(race.Difficulty, barrels) && barrels.GetBarrelRace(race.BarrelRacingID, (int)Difficulties.Easy) is { } easy)
                barrels.AddNewBarrelRace(easy.CourseID, (int)race.Difficulty, easy.BarrelsCompleted, easy.TimeTakenMsec);
    }

    /// <summary>Bonds take a gift to grow.</summary>
    static void UpdateToSaveVersion7(GameState state)
    {
        foreach (var horse in state.PlayerHorseCollection.OwnedHorses.Values) BondingManager.ChooseNewLevelUpCost(horse);
    }

    static bool IsReached(Difficulties difficulty, ARaceModel races) =>
        difficulty > Difficulties.Easy && (int)difficulty <= races.SkillLevel;
}
