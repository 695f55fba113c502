using Quorvik.UI;

/// <summary>Passes a product to all views below it.</summary>
sealed class InGameStoreProductComposite : AInformationComposite<HxInGameStoreProduct>;

/// <summary>Shows the price; for amber also its value in real money.</summary>
sealed class InGameStoreProductCostUI(HxButton purchaseButton) : Component, IInformationView<HxInGameStoreProduct>
{
    public void Show(HxInGameStoreProduct product)
    {
        if (CostListOf(product)?.GetCosts() is [var cost, ..])
            Utils.SetButtonCurrencyCost(purchaseButton, cost.Currency, cost.Amount, showRealMoney: true);
    }

    public static InventoryCostList? CostListOf(HxInGameStoreProduct product) =>
        product.CostID.Length > 0 ? BalancingManager.Get<InventoryCostListTable>().Get(product.CostID) : null;
}

/// <summary>Shows the name and amount of a product.</summary>
sealed class InGameStoreProductDescUI(LocaliseTextBase descText) : Component, IInformationView<HxInGameStoreProduct>
{
    public void Show(HxInGameStoreProduct product)
    {
        if (!product.HasReward || !BalancingManager.Get<RewardTable>().TryGet(product.RewardID, out var reward))
        {
            descText.SetText(product.ProductDef.DescKey);
            return;
        }
        int amount = reward.Energies is [var energy, ..] ? energy.Amount : reward.Currencies is [var currency, ..] ? currency.Amount : 1;
        descText.SetText(product.ProductDef.DescKey, amount);
    }
}

/// <summary>Shows the closet level that a charm needs, and locks its button until then.</summary>
sealed class InGameStoreProductLockedUI(HxButton button, SceneObject lockedUI, LocaliseTextBase unlockLevelText)
    : Component, IInformationView<HxInGameStoreProduct>
{
    public void Show(HxInGameStoreProduct product)
    {
        int level = -1;
        bool isUnlocked = !product.HasItem;
        if (product.HasItem && BalancingManager.Get<GachaModifierTable>().GetModifierForItem(product.ItemID) is { } charm)
        {
            level = charm.MinClosetLevel;
            isUnlocked = ClosetXPManager.Instance.GetClosetLevel() >= level;
        }
        button.Interactable = isUnlocked;
        lockedUI.Active = !isUnlocked;
        if (isUnlocked) return;
        unlockLevelText.Owner.Active = level > 0;
        if (level > 0) unlockLevelText.UpdateParameters(level);
    }
}

/// <summary>Shows the objects for this type of product and hides those for other types.</summary>
sealed class InGameStoreProductTypeToggleUI(
    SceneObject[] itemComponents,
    SceneObject[] energyComponents,
    SceneObject[] scoutTokenComponents,
    SceneObject[] pcComponents) : Component, IInformationView<HxInGameStoreProduct>
{
    public void Show(HxInGameStoreProduct product)
    {
        if (product.HasItem)
        {
            Show(itemComponents);
            return;
        }
        if (!BalancingManager.Get<RewardTable>().TryGet(product.RewardID, out var reward)) return;
        if (reward.Currencies is [var currency, ..])
            Show(currency.Currency switch
            {
                CurrencyType.Premium => pcComponents,
                CurrencyType.Scout => scoutTokenComponents,
                _ => [],
            });
        else if (reward.Energies.Count > 0 || reward.RefillScoutEnergy || reward.RefillGameModeEnergy) Show(energyComponents);
    }

    void Show(SceneObject[] shown)
    {
        foreach (var components in (SceneObject[][])[itemComponents, energyComponents, scoutTokenComponents, pcComponents])
            foreach (var component in components) component.Active = components == shown;
    }
}
