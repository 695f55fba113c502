/// <summary>Fills the practice game with currencies, items and cosmetics that a player of its level can have.</summary>
static class PracticePurse
{
    const int OfEach = 6;
    /// <summary>Only one cosmetic in this many is given, so that the player still has something to buy.</summary>
    const int CosmeticInterval = 3;

    [Practice]
    static void SetUp(GameState game)
    {
        game.Inventory.SetCurrency(CurrencyType.Soft, 6000);
        game.Inventory.SetCurrency(CurrencyType.Premium, 120);
        game.Inventory.SetCurrency(CurrencyType.Scout, 5);
        foreach (var item in BalancingManager.Get<ItemTable>().Rows)
            if (item.Tag is "EnvironmentIngredient" or "CooldownIngredient" or "FoundGift" or "GrownGift"
                or "TradeItemBond" or "TradeItemRehab" or "TradeItemTrait")
                game.Inventory.SetItemCount(item.ItemID, Math.Min(OfEach, item.ItemLimit));
        // Enough for one mint wrap, which must be made by a trade.
        game.Inventory.SetItemCount("mint", 2);
        game.Inventory.SetItemCount("mint_wrap", 0);
        Give(game, BalancingManager.Get<AvatarCosmeticDefTable>().Rows);
        Give(game, BalancingManager.Get<HorseCosmeticDefTable>().Rows);
    }

    static void Give(GameState game, IEnumerable<ICosmeticDef> cosmetics)
    {
        int number = 0;
        foreach (var cosmetic in cosmetics)
            if (cosmetic is { UnlockSource: UnlockSource.Level, SubsOnly: false, HideInGame: false,
                PlayerUnlockLevel: <= PracticeProgress.Level } && number++ % CosmeticInterval == 1)
                game.Inventory.SetItemCount(cosmetic.ItemID, 1);
    }
}
