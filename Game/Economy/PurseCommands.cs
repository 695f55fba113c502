/// <summary>What the driver can do with money and things; all but "purse" goes the way of the game.</summary>
static class PurseCommands
{
    public static void Add()
    {
        Driver.Tell("currencies",
            static () => GameState.Instance.Inventory.Currency.ToDictionary(one => one.Key.ToString(), one => one.Value));
        Driver.Tell("items", static () => GameState.Instance.Inventory.Items.ToDictionary());
        Driver.Add("purse", "purse CURRENCY AMOUNT", static words =>
        {
            if (!Enum.TryParse(words.Word(), out CurrencyType currency)) throw new DriverException("There is no such currency.");
            Inventory.Instance.IncrementCurrency(currency, (int)words.Number() - Inventory.Instance.GetCurrency(currency), "Driver");
        });
        Driver.Add("give", "give REWARD or give ITEM AMOUNT", static words => Give(words.Word(), words.NumberOr(1)));
        Driver.Add("buy", "buy ITEM", static words => Utils.TryBuyItemWithErrorPopup(words.Word()));
        Driver.Add("spend", "spend CURRENCY or ITEM AMOUNT", static words => Spend(words.Word(), (int)words.Number()));
    }

    static void Give(string id, float amount)
    {
        if (BalancingManager.Get<RewardTable>().TryGet(id, out var reward))
            RewardManager.Instance.GiveReward(reward, showRewardsPopup: true);
        else RewardManager.Instance.GiveRewardItemList(new([new(id, (int)amount)]), showRewardsPopup: true, qem: "Driver");
    }

    static void Spend(string what, int amount)
    {
        if (!Enum.TryParse(what, out CurrencyType currency)) Utils.TrySpendItemsWithErrorPopup(what, amount, "Driver");
        else if (currency == CurrencyType.Premium) Utils.TrySpendPCWithPopups(amount, null, "Driver");
        else Utils.TrySpendCurrencyWithErrorPopup(currency, amount, "Driver");
    }
}
