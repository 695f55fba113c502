using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Keeps what races, looks at the map and videos use up, and lets it come back with time, also while the game is closed. The rules are
/// those of the moment: a new member has more room at once.
/// </summary>
sealed class EnergyManager : SimpleSingleton<EnergyManager>, ISingletonInitialiser<SubscriptionsManager>
{
    const int SecondsInMinute = 60;
    /// <summary>More than there is ever room for.</summary>
    const int All = 999_999;

    readonly CancellationTokenSource m_cancellationToken = new();
    EnergyModel? m_energyModel;

    /// <summary>
    /// Given the kind, the change, what there is now, and the horse that brought it. Also told when a full one is refilled.
    /// </summary>
    public event Action<EnergyType, int, int, PlayerHorseModel?>? OnEnergyAmountChanged;

    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    public Task<bool> Initialise(SubscriptionsManager subscriptions)
    {
        InitEnergy();
        ProgressCommands.Add();
        CheckForRechargePeriodically().Forget();
        Log.Info(LogID.BOOT, "Initialise EnergyManager finished");
        return Task.FromResult(true);
    }

    public override void Dispose()
    {
        base.Dispose();
        m_cancellationToken.Cancel();
    }

    public int GetEnergyCount(EnergyType energyType) => m_energyModel?.GetEnergyState(energyType)?.CurrentEnergy ?? 0;

    /// <summary>What the table says for level 1; -1 for a kind that there is not.</summary>
    public int GetMaxEnergyAmount(EnergyType energyType) => Rules(energyType)?.MaxUnits ?? -1;

    /// <summary>Seconds until there is one more; -1 when none will come.</summary>
    public long GetTimeTillNextRecharge(EnergyType energyType)
    {
        CheckForRecharge();
        if (m_energyModel == null) return 0;
        return Recharging(energyType) is var (state, rules) ? state.LastRechargeTime + Period(rules) - Now : -1;
    }

    /// <summary>Seconds until it is full; -1 when it is, or never will be.</summary>
    public long GetTimeTillMaxEnergy(EnergyType energyType)
    {
        long next = GetTimeTillNextRecharge(energyType);
        if (Recharging(energyType) is not var (state, rules)) return next;
        return next + Math.Max(0, GetMaxUnits(rules) - state.CurrentEnergy - 1) * Period(rules);
    }

    /// <summary>Adds, or takes when there is enough; otherwise false, and nothing has changed.</summary>
    /// <param name="allowOverflow">A gift may lift it above its limit, where the rules allow that.</param>
    public bool IncrementEnergy(EnergyType energyType, int amount, HxAnalytics.QemInfo qemInfo, PlayerHorseModel? horseSource = null,
        bool allowOverflow = false) =>
        Rules(energyType) is { } rules && m_energyModel?.GetEnergyState(energyType) is { } state
        && Increment(state, rules, amount, allowOverflow, qemInfo, horseSource);

    public void RefillEnergy(EnergyType energyType, HxAnalytics.QemInfo qemInfo, bool freeRefill) =>
        BuyEnergy(energyType, qemInfo, All, allowOverflow: false, freeRefill);

    /// <summary>Asks for amber, unless it is free; no more is sold than there is room for.</summary>
    public void BuyEnergy(EnergyType energyType, HxAnalytics.QemInfo qemInfo, int amount, bool allowOverflow, bool freeRefill)
    {
        if (Rules(energyType) is not { } rules || m_energyModel?.GetEnergyState(energyType) == null) return;
        if (!allowOverflow) amount = Math.Min(amount, GetMaxUnits(rules) - GetEnergyCount(energyType));
        if (amount < 1) return;
        if (freeRefill) Buy();
        else Utils.TrySpendPCWithPopups(amount * rules.RefillPCCostPerUnit, Buy, qemInfo);

        void Buy() => IncrementEnergy(energyType, amount, qemInfo, null, allowOverflow);
    }

    public static int GetMaxUnits(EnergyDef def) => def.MaxUnits + Growth(def.MaxUnitsAddedPerPlayerLevel);
    public static int GetNumUnitsRechargedPerPeriod(EnergyDef def) =>
        def.UnitsPerRechargePeriod + Growth(def.UnitsPerRechargePeriodAddedPerPlayerLevel);

    static int Growth(float perLevel) => perLevel > 0 ? (int)MathF.Floor(perLevel * (PlayerXPManager.Instance.GetPlayerLevel() - 1)) : 0;

    static EnergyDef? Rules(EnergyType energyType) =>
        BalancingManager.Get<EnergyDefTable>().GetEnergyDef(energyType, SubscriptionsManager.Instance.IsSubscribed);

    static long Period(EnergyDef rules) => rules.RechargePeriodMinutes * SecondsInMinute;
    static bool Recharges(EnergyDef rules) => rules.RechargePeriodMinutes >= 1 && GetNumUnitsRechargedPerPeriod(rules) >= 1;

    /// <summary>A new player starts with all of it, and so does whoever finds a new kind.</summary>
    void InitEnergy()
    {
        m_energyModel = GameState.Instance.Energy;
        foreach (var energyType in Enum.GetValues<EnergyType>())
            if (energyType != EnergyType.None && m_energyModel.GetEnergyState(energyType) == null && Rules(energyType) is { } rules)
                m_energyModel.AddEnergyState(energyType, GetMaxUnits(rules), Now);
        CheckForRecharge();
    }

    async Task CheckForRechargePeriodically()
    {
        while (!m_cancellationToken.IsCancellationRequested)
        {
            CheckForRecharge();
            await Loop.Delay(1, TimeKind.Real, m_cancellationToken.Token);
        }
    }

    void CheckForRecharge()
    {
        if (m_energyModel == null || !BalancingManager.Exists || !HxTimeKeeper.Exists || !SubscriptionsManager.Exists) return;
        var states = m_energyModel.EnergyStates;
        for (int i = 0; i < states.Count; i++)
        {
            var state = states[i];
            if (Rules(state.EnergyType) is not { } rules || !Recharges(rules)) continue;
            long periods = (Now - state.LastRechargeTime) / Period(rules);
            if (periods < 1) continue;
            // The period keeps its phase, whenever somebody looks.
            state.LastRechargeTime += periods * Period(rules);
            int units = (int)Math.Min(periods * GetNumUnitsRechargedPerPeriod(rules), All);
            Increment(state, rules, units, allowOverflow: false, "Passive", null);
        }
    }

    (EnergyModel.EnergyState State, EnergyDef Rules)? Recharging(EnergyType energyType) =>
        Rules(energyType) is { } rules && m_energyModel?.GetEnergyState(energyType) is { } state
        && Recharges(rules) && state.CurrentEnergy < GetMaxUnits(rules) ? (state, rules) : null;

    bool Increment(EnergyModel.EnergyState state, EnergyDef rules, int amount, bool allowOverflow, HxAnalytics.QemInfo qemInfo,
        PlayerHorseModel? horseSource)
    {
        int old = state.CurrentEnergy, most = GetMaxUnits(rules);
        if (amount > 0)
        {
            // What was won or bought on top of a full one stays.
            long cap = allowOverflow && rules.CanOverflow ? int.MaxValue : Math.Max(most, old);
            state.CurrentEnergy = (int)Math.Min((long)old + amount, cap);
        }
        else
        {
            if (old < -amount) return false;
            state.CurrentEnergy = old + amount;
            // The first one to come back takes a whole period.
            if (old >= most && state.CurrentEnergy < most) state.LastRechargeTime = Now;
        }
        int change = state.CurrentEnergy - old;
        OnEnergyAmountChanged?.Invoke(state.EnergyType, change, state.CurrentEnergy, horseSource);
        if (horseSource != null && qemInfo.HorseID < 0) qemInfo = qemInfo with { HorseID = horseSource.ID };
        if (change != 0) HxAnalytics.VirtualCurrency(state.EnergyType.ToString(), qemInfo, change, state.CurrentEnergy);
        GameSaveManager.Instance.Save();
        return true;
    }
}
