using Quorvik.Core.Logging;
using Quorvik.Tutorial;

/// <summary>Gives what a tutorial requires, so that the player can always continue.</summary>
static class LessonGift
{
    public const string Reason = "FTUE_Gift";

    /// <summary>Only gives the missing amount.</summary>
    public static void TopUp(CurrencyType currency, int amount)
    {
        int missing = amount - Inventory.Instance.GetCurrency(currency);
        if (missing > 0) Inventory.Instance.IncrementCurrency(currency, missing, Reason);
    }
}

/// <summary>Waits until the player has bought a stall; gives the money if necessary.</summary>
sealed class PurchaseStallAction(CurrencyType stallCurrencyType = CurrencyType.Soft) : ATutorialAction
{
    public override Task Perform(CancellationToken stop)
    {
        var stalls = HorseStallManager.Instance;
        if (HorseStallManager.Stalls.PurchasedStandardStallIDs.Count > 0) return Task.CompletedTask;
        var bought = EventWait.Once(on => stalls.OnStallPurchased += on, off => stalls.OnStallPurchased -= off, stop);
        if (stalls.GetNextStandardStallPurchaseCost(stallCurrencyType) is { } next) LessonGift.TopUp(next.CostCurrency, next.CostAmount);
        else Log.Error(LogID.FTUE, "PurchaseStallAction waiting when there's no stalls available to be purchased for currency: {0}",
            stallCurrencyType);
        return bought;
    }
}

/// <summary>Scrolls to a piece of tack that the player doesn't own; gives the money for it if necessary.</summary>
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

/// <summary>Raises the player to level 2.</summary>
sealed class PlayerLevelUpAction : AInstantAction
{
    protected override void PerformInstant()
    {
        var levels = PlayerXPManager.Instance;
        while (levels.GetPlayerLevel() < 2) levels.IncrementXP(levels.GetXPNeededForNextLevel(), LessonGift.Reason);
        LevelUpManager.Instance.TryShowPlayerLevelUpFlow();
    }
}
