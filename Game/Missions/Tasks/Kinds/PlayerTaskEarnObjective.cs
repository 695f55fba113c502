/// <summary>Requires earning coins, amber or XP.</summary>
sealed class PlayerTaskEarnObjective : APlayerTaskMissionObjective
{
    /// <summary>Names for things that can be earned but aren't currencies.</summary>
    public const string IMPACT_XP = "ImpactXP", CLOSET_XP = "ClosetXP";

    const string EARN_TYPE_KEY = "earn_type", None = "None";

    string m_earnType = None;
    CurrencyType m_currencyType;

    public override PlayerTaskType GetTaskType() => PlayerTaskType.Earn;

    public void SetEarnType(string earnType)
    {
        SetJSONDataValue(EARN_TYPE_KEY, m_earnType = earnType);
        Listen();
    }

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        m_earnType = GetJSONDataTypedValue(EARN_TYPE_KEY, None);
        Listen();
    }

    public override void Cleanup()
    {
        if (Inventory.Exists) Inventory.Instance.OnCurrencyChanged -= OnCurrencyChanged;
        if (PlayerXPManager.Exists) PlayerXPManager.Instance.OnXPChanged -= OnXPChanged;
        if (ClosetXPManager.Exists) ClosetXPManager.Instance.OnXPChanged -= OnXPChanged;
    }

    void Listen()
    {
        if (IsComplete() || m_earnType == None) return;
        if (Enum.TryParse(m_earnType, out m_currencyType)) Inventory.Instance.OnCurrencyChanged += OnCurrencyChanged;
        else if (m_earnType == IMPACT_XP) PlayerXPManager.Instance.OnXPChanged += OnXPChanged;
        else if (m_earnType == CLOSET_XP) ClosetXPManager.Instance.OnXPChanged += OnXPChanged;
    }

    void OnCurrencyChanged(CurrencyType type, int increment, int newAmount, PlayerHorseModel? horse, GameMode mode)
    {
        if (type != m_currencyType || increment <= 0) return;
        if (!IsTraitLevelUpTask || horse?.ID == TraitHorseID && GameModeIsValidForTraitTask(mode)) IncrementProgress(increment);
    }

    void OnXPChanged(int xpGained) => IncrementProgress(xpGained);
}
