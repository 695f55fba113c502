using static HorseStallsModel;

/// <summary>Calculates how much more members get, from the same tables that the game uses.</summary>
static class BenefitAmounts
{
    /// <summary>An upper limit; no plant gives that many.</summary>
    const int MostIngredients = 1000;

    public static string Of(SubscriptionBenefit benefit) => benefit switch
    {
        SubscriptionBenefit.DailyPC => DailyAmountOf(CurrencyType.Premium),
        SubscriptionBenefit.ScoutToken => DailyAmountOf(CurrencyType.Scout),
        SubscriptionBenefit.RehabStall => Text(HorseStallManager.Instance.GetStallCount(HorseStallType.RehabSubscriber)),
        SubscriptionBenefit.BonusStables => Text(HorseStallManager.Instance.GetStallCount(HorseStallType.StandardSubscriber)),
        SubscriptionBenefit.CharmSlot => Text(BalancingSettings.Instance.Subscriptions.AdditionalCharmSlots),
        SubscriptionBenefit.ExtraCooldownIngredients => Text(TimesMoreIngredients()),
        SubscriptionBenefit.LumpSumPC => LumpSum() is > 0 and var amber ? Text(amber) : "",
        SubscriptionBenefit.StableHandSlots => Text(BalancingSettings.Instance.BondingSettings.SubscriberStableHandStalls),
        _ => "",
    };

    public static string OfDescription(SubscriptionBenefit benefit) => benefit switch
    {
        SubscriptionBenefit.LumpSumPC => DailyAmountOf(CurrencyType.Premium),
        SubscriptionBenefit.BonusStables => BalancingManager.Get<HorseStandardStallPurchaseCostTable>().GetStallCosts(CurrencyType.Premium)
            .FirstOrDefault() is { } stall ? Text(stall.StandardStallsAddedSubs) : "",
        _ => "",
    };

    /// <summary>
    /// Returns the largest amount of amber that comes once with any of the shown plans; 0 if the player has already received it.
    /// </summary>
    public static int LumpSum()
    {
        if (SubscriptionsManager.Instance.GetSubscription(SubscriptionsManager.MEMBERSHIP) is not { } membership) return 0;
        int most = 0;
        foreach (var offer in membership.GetAvailableOffers())
            if (membership.TryGetFirstTimePurchaseRewardForOffer(offer, out string rewardID)
                && BalancingManager.Get<RewardTable>().TryGet(rewardID, out var reward))
                most = Math.Max(most, FirstOf(reward, CurrencyType.Premium));
        return most;
    }

    public static int FirstOf(RewardDef reward, CurrencyType currency) =>
        reward.Currencies.FirstOrDefault(money => money.Currency == currency).Amount;

    static string DailyAmountOf(CurrencyType currency) =>
        SubscriptionsManager.Instance.GetDailyReward() is { } daily ? Text(FirstOf(daily, currency)) : "";

    static int TimesMoreIngredients() => BalancingManager.Get<CooldownIngredientDefTable>().Rows
        .Where(static row => row.AmountCollected > 0)
        .Select(static row => row.AmountCollectedSub / row.AmountCollected).Append(MostIngredients).Min();

    static string Text(int number) => Utils.GetNumberString(number);
}
