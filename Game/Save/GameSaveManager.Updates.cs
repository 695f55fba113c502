/// <summary>Converts saved games from earlier versions.</summary>
partial class GameSaveManager
{
    const string FormerRarity = "_legendary_", PresentRarity = "_epic_";
    /// <summary>Carrots were replaced by oats; players get the same amount.</summary>
    const string FormerTreat = "carrot", PresentTreat = "oats";

    /// <summary>By the version after the update; all updates above the version of the saved game are applied in order.</summary>
    static readonly SortedDictionary<int, Action<GameState>> s_updates = new()
    {
        [2] = UpdateToSaveVersion2, [3] = UpdateToSaveVersion3, [4] = UpdateToSaveVersion4, [5] = UpdateToSaveVersion5,
        [6] = UpdateToSaveVersion6, [7] = UpdateToSaveVersion7,
    };

    /// <summary>These players know the controls, so their first rides needn't be analysed.</summary>
    static void UpdateToSaveVersion2(GameState state) => HxAnalytics.Gameplay.SetFTUECheckComplete();

    /// <summary>Renames legendary items to epic, applies the limits of items, and adds the closet XP for owned items.</summary>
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

    /// <summary>Returns the closet XP for all remaining items, except those that each player starts with.</summary>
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

    /// <summary>Adds temperaments and traits to horses from before these existed.</summary>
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

    /// <summary>Adds the items that traits require for their next level.</summary>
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

    /// <summary>
    /// Results are now stored for each difficulty; the earlier ones are copied to all difficulties that the player has reached.
    /// </summary>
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

    /// <summary>Adds the items that bonds require for their next level.</summary>
    static void UpdateToSaveVersion7(GameState state)
    {
        foreach (var horse in state.PlayerHorseCollection.OwnedHorses.Values) BondingManager.ChooseNewLevelUpCost(horse);
    }

    static bool IsReached(Difficulties difficulty, ARaceModel races) =>
        difficulty > Difficulties.Easy && (int)difficulty <= races.SkillLevel;
}
