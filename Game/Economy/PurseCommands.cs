/// <summary>Driver commands for currencies and items. All except "purse" use the same methods as the game.</summary>
static class PurseCommands
{
    public static void Add()
    {
        Driver.AddState("currencies",
            static () => GameState.Instance.Inventory.Currency.ToDictionary(one => one.Key.ToString(), one => one.Value));
        Driver.AddState("items", static () => GameState.Instance.Inventory.Items.ToDictionary());
        Driver.Add("purse", "purse CURRENCY or ITEM AMOUNT", static words => Hold(words.Word(), (int)words.Number()));
        Driver.Add("give", "give REWARD [story] or give ITEM AMOUNT", static words =>
        {
            string id = words.Word();
            if (BalancingManager.Get<RewardTable>().TryGet(id, out var reward))
                Give(reward, isStory: words.HasMore && words.Word() == "story");
            else GiveItem(id, (int)words.NumberOr(1));
        });
        Driver.Add("buy", "buy ITEM", static words => Utils.TryBuyItemWithErrorPopup(words.Word()));
        Driver.Add("spend", "spend CURRENCY or ITEM AMOUNT", static words => Spend(words.Word(), (int)words.Number()));
    }

    static void Hold(string what, int amount)
    {
        if (Enum.TryParse(what, out CurrencyType currency))
            Inventory.Instance.IncrementCurrency(currency, amount - Inventory.Instance.GetCurrency(currency), "Driver");
        else Inventory.Instance.IncrementItem(what, amount - Inventory.Instance.GetItemCount(what), "Driver");
    }

    static void Give(RewardDef reward, bool isStory)
    {
        var given = RewardManager.Instance.GiveReward(reward, suppressFrameUpdates: true, showRewardsPopup: !isStory);
        if (isStory) GenericRewardsPopup.LaunchStoryMissionRewards(given);
    }

    static void GiveItem(string itemID, int amount) =>
        RewardManager.Instance.GiveRewardItemList(new([new(itemID, amount)]), showRewardsPopup: true, qem: "Driver");

    static void Spend(string what, int amount)
    {
        if (!Enum.TryParse(what, out CurrencyType currency)) Utils.TrySpendItemsWithErrorPopup(what, amount, "Driver");
        else if (currency == CurrencyType.Premium) Utils.TrySpendPCWithPopups(amount, null, "Driver");
        else Utils.TrySpendCurrencyWithErrorPopup(currency, amount, "Driver");
    }
}
