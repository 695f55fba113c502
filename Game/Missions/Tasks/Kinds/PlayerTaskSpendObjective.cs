/// <summary>Requires spending coins, amber or energy.</summary>
sealed class PlayerTaskSpendObjective : APlayerTaskMissionObjective
{
    const string SPEND_TYPE_KEY = "spend_type", None = "None";

    string m_spendType = None;
    CurrencyType m_currencyType;
    EnergyType m_energyType;

    public override PlayerTaskType GetTaskType() => PlayerTaskType.Spend;

    /// <summary>If the name belongs to both a currency and an energy, the currency is used.</summary>
    public void SetSpendType(string spendType)
    {
        SetJSONDataValue(SPEND_TYPE_KEY, m_spendType = spendType);
        Listen();
    }

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        m_spendType = GetJSONDataTypedValue(SPEND_TYPE_KEY, None);
        Listen();
    }

    public override void Cleanup()
    {
        if (Inventory.Exists) Inventory.Instance.OnCurrencyChanged -= OnCurrencyChanged;
        if (EnergyManager.Exists) EnergyManager.Instance.OnEnergyAmountChanged -= OnEnergyAmountChanged;
    }

    void Listen()
    {
        if (IsComplete() || m_spendType == None) return;
        if (Enum.TryParse(m_spendType, out m_currencyType)) Inventory.Instance.OnCurrencyChanged += OnCurrencyChanged;
        else if (Enum.TryParse(m_spendType, out m_energyType)) EnergyManager.Instance.OnEnergyAmountChanged += OnEnergyAmountChanged;
    }

    void OnCurrencyChanged(CurrencyType type, int increment, int newAmount, PlayerHorseModel? horse, GameMode mode)
    {
        if (type == m_currencyType && increment < 0) IncrementProgress(-increment);
    }

    void OnEnergyAmountChanged(EnergyType type, int increment, int newAmount, PlayerHorseModel? horse)
    {
        if (type == m_energyType && increment < 0 && (!IsTraitLevelUpTask || horse?.ID == TraitHorseID)) IncrementProgress(-increment);
    }
}
