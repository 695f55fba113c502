using Quorvik.UI;

/// <summary>Shows the amount of a currency.</summary>
sealed class MenuFrameCurrencyUI(CurrencyType currency, ASmartText amountText) : AMenuFrameAmountUI(amountText)
{
    protected override void OnStart()
    {
        Inventory.Instance.OnCurrencyChanged += OnCurrencyChanged;
        SetCurrentAmount(Inventory.Instance.GetCurrency(currency));
    }

    protected override void OnDestroy()
    {
        if (Inventory.Exists) Inventory.Instance.OnCurrencyChanged -= OnCurrencyChanged;
    }

    void OnCurrencyChanged(CurrencyType changed, int change, int newAmount, PlayerHorseModel? horseSource, GameMode gameModeSource)
    {
        if (changed == currency) SetCurrentAmount(newAmount);
    }
}
