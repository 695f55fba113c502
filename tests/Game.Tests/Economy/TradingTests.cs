public class TradingTests
{
    static TradingManager Cart => TradingManager.Instance;
    static Inventory Bag => Inventory.Instance;
    static TradeDef Trade(string id) => BalancingManager.Get<TradeDefTable>().Get(id)!;

    static void Hold(GameState state, params ReadOnlySpan<(string Item, int Count)> items)
    {
        foreach (var (item, count) in items) state.Inventory.SetItemCount(item, count);
    }

    [Fact]
    public void A_trade_takes_its_items_and_reports_the_result()
    {
        using var game = new TestGame(static state =>
        {
            state.PlayerXP.PlayerLevel = 15;
            state.Inventory.SetCurrency(CurrencyType.Soft, 60);
            Hold(state, ("feather", 12), ("brass_button", 9), ("raspberry_leaf", 4));
        });
        var told = new List<string>();
        Cart.OnTradeExecuted += (trade, received) => told.Add($"{trade.ID} {string.Join(' ', received)}");
        Cart.OnTradeCompleted += trade => told.Add(trade.ID);
        Assert.True(Cart.TryExecuteTrade(Trade("trade_bell_band"), null));
        Assert.Equal((6, 5, 2, 1, 10), (Bag.GetItemCount("feather"), Bag.GetItemCount("brass_button"), Bag.GetItemCount("raspberry_leaf"),
            Bag.GetItemCount("bell_band"), Bag.GetCurrency(CurrencyType.Soft)));
        Assert.Equal(["trade_bell_band [bell_band, 1]", "trade_bell_band"], told);
        // For the next one, 40 coins are missing.
        Assert.False(Cart.TryExecuteTrade(Trade("trade_bell_band"), null));
        TestGame.Reach("NotEnoughCurrencyPopup");
        Assert.Equal((6, 1), (Bag.GetItemCount("feather"), Bag.GetItemCount("bell_band")));
    }

    [Fact]
    public void The_result_of_a_trade_is_listed_in_the_bag()
    {
        using var game = new TestGame(static state =>
            Hold(state, [.. BalancingManager.Get<TradeDefTable>().Rows.Select(static trade => (trade.OutputItemID, 1))]));
        InventoryPopup.Launch();
        TestGame.Reach("InventoryPopup");
        var bag = (InventoryPopup)HxWindow.Focused!;
        for (int i = 0; i < bag.Listed.Count; i++) bag.ItemOnClick(i);
        Assert.Subset(bag.Listed.Select(static one => one.Item.ItemID).ToHashSet(),
            BalancingManager.Get<TradeDefTable>().Rows.Select(static trade => trade.OutputItemID).ToHashSet());
        Assert.DoesNotContain(game.Lines, static line => line.Severity >= Severity.Error);
    }

    [Fact]
    public void A_trade_without_recipe_or_space_in_the_bag_takes_nothing()
    {
        using var game = new TestGame(static state =>
        {
            state.PlayerXP.PlayerLevel = 4;
            Hold(state, ("ribbon", 20), ("mint", 9), ("willow_bark", 9), ("mint_wrap", 20));
        });
        Assert.False(Cart.TryExecuteTrade(Trade("trade_mint_wrap"), null));
        Assert.False(Cart.TryExecuteTrade(Trade("trade_rope"), null));
        Assert.Equal((20, 9, 9), (Bag.GetItemCount("ribbon"), Bag.GetItemCount("mint"), Bag.GetItemCount("willow_bark")));
        Assert.Contains(game.Lines, static line => line.Text.Contains("Attempting to Execute Trade they don't own: recipe_rope"));
    }

    [Fact]
    public void Missing_items_can_be_bought_if_the_player_has_enough_amber()
    {
        using var game = new TestGame(static state =>
        {
            state.PlayerXP.PlayerLevel = 5;
            state.Inventory.SetCurrency(CurrencyType.Premium, 7);
            Hold(state, ("ribbon", 0), ("mint", 0));
        });
        var wrap = Trade("trade_mint_wrap");
        Assert.Equal(8, Cart.GetPCCostOfMissingItems(Cart.GetMissingItems(wrap, includeItemsPlayerHasEnoughOf: false)));
        Cart.PurchaseMissingItems(wrap);
        Assert.Equal((7, 0), (Bag.GetCurrency(CurrencyType.Premium), Bag.GetItemCount("ribbon")));
        Bag.IncrementCurrency(CurrencyType.Premium, 1, "test");
        Cart.PurchaseMissingItems(wrap);
        Assert.Equal((0, 6, 2, 0), (Bag.GetCurrency(CurrencyType.Premium), Bag.GetItemCount("ribbon"), Bag.GetItemCount("mint"),
            Bag.GetItemCount("mint_wrap")));
        // On request, the list also contains items that the player has enough of.
        Assert.Equal([("ribbon", 0), ("mint", 0)],
            Cart.GetMissingItems(wrap, includeItemsPlayerHasEnoughOf: true).Select(static one => (one.Item.ItemID, one.QuantityMissing)));
    }

    /// <summary>Also in a saved game that reached the level of the mission when the recipe still came later.</summary>
    [Fact]
    public void Players_can_make_the_rope_when_the_story_asks_for_it()
    {
        using var game = new TestGame(static state =>
            state.PlayerXP.PlayerLevel = BalancingManager.Get<StoryMissionTable>().GetMission("main", 5, 2)!.MinPlayerLevel);
        Assert.True(Cart.OwnsTradeDef(Trade("trade_rope")));
    }

    [Fact]
    public void Trades_are_sorted_by_availability_and_items_by_where_they_are_found()
    {
        using var game = new TestGame(static state => state.PlayerXP.PlayerLevel = 6);
        Assert.Equal((4, 4), (Cart.GetTradingUnlockPlayerLevel(), Cart.GetRehabItemUnlockPlayerLevel()));
        Assert.True(Cart.TradingUnlocked);
        var trades = BalancingManager.Get<TradeDefTable>().Rows.ToList();
        trades.Sort(TradingManager.TradeDefSort);
        int owned = Cart.GetOwnedTradeDefs().Count;
        Assert.All(trades.Take(owned), static trade => Assert.True(Cart.OwnsTradeDef(trade)));
        var later = trades.Skip(owned).Select(Cart.GetTradeDefUnlockLevel).ToList();
        Assert.Equal(later.Order(), later);

        var items = BalancingManager.Get<ItemTable>();
        Assert.Equal("littlebell", Cart.GetHighestChanceZoneItemCanBeFound(items.Get("mint")!, out var herb));
        Assert.Equal(1, Assert.Single(herb).Chance);
        Cart.GetHighestChanceZoneItemCanBeFound(items.Get("ribbon")!, out var zones);
        var open = zones.Select(static zone => UnlocksManager.Instance.IsLocationUnlocked(zone.ZoneMask)).ToList();
        Assert.True(open[0]);
        Assert.Equal(open.OrderDescending(), open);
        Assert.Null(Cart.GetHighestChanceZoneItemCanBeFound(items.Get("carved_heart")!, out _));
    }
}
