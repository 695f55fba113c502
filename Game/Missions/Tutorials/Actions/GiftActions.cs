using Quorvik.Core.Logging;
using Quorvik.Tutorial;

/// <summary>What lessons give, so that nobody is too poor to learn.</summary>
static class LessonGift
{
    public const string Reason = "FTUE_Gift";

    /// <summary>Only what is missing.</summary>
    public static void TopUp(CurrencyType currency, int amount)
    {
        int missing = amount - Inventory.Instance.GetCurrency(currency);
        if (missing > 0) Inventory.Instance.IncrementCurrency(currency, missing, Reason);
    }
}

/// <summary>Waits until the player has bought a stall, and sees to it that she can.</summary>
sealed class PurchaseStallAction(CurrencyType stallCurrencyType = CurrencyType.Soft) : ATutorialAction
{
    public override Task Perform(CancellationToken stop)
    {
        var stalls = HorseStallManager.Instance;
        if (HorseStallManager.Stalls.PurchasedStandardStallIDs.Count > 0) return Task.CompletedTask;
        var bought = Heard.Once(on => stalls.OnStallPurchased += on, off => stalls.OnStallPurchased -= off, stop);
        if (stalls.GetNextStandardStallPurchaseCost(stallCurrencyType) is { } next) LessonGift.TopUp(next.CostCurrency, next.CostAmount);
        else Log.Error(LogID.FTUE, "PurchaseStallAction waiting when there's no stalls available to be purchased for currency: {0}",
            stallCurrencyType);
        return bought;
    }
}

/// <summary>Shows a piece of tack in the wardrobe that the player hasn't got, and sees to it that she can buy it.</summary>
sealed class ScrollToTackAction(string cosmeticID) : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        await Loop.Until(static () => EquipCosmeticsScreen.Instance != null, stop);
        var list = EquipCosmeticsScreen.Instance!.EquipHorseCosmeticsUI;
        list.ScrollToUnownedTack(cosmeticID);
        await Loop.Until(() => !list || list.GetUnownedCosmeticUI(cosmeticID) != null, stop);
        if (!list) return;
        list.GetUnownedCosmeticUI(cosmeticID)!.Owner.GetBelow<TutorialTarget>()?.Owner.Active = true;
        if (BalancingManager.Get<HorseCosmeticDefTable>().Get(cosmeticID) is not { } piece) return;
        if (Utils.GetCostForItem(piece.ItemID)?.GetTotalCurrencyCosts() is not { } costs) return;
        foreach (var (currency, amount) in costs) LessonGift.TopUp(currency, amount);
    }
}

/// <summary>Whoever has come so far has reached level 2.</summary>
sealed class PlayerLevelUpAction : AInstantAction
{
    protected override void PerformInstant()
    {
        var levels = PlayerXPManager.Instance;
        while (levels.GetPlayerLevel() < 2) levels.IncrementXP(levels.GetXPNeededForNextLevel(), LessonGift.Reason);
        LevelUpManager.Instance.TryShowPlayerLevelUpFlow();
    }
}
