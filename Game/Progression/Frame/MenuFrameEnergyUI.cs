using Quorvik.UI;

/// <summary>Shows the amount of an energy and the time until it refills.</summary>
sealed class MenuFrameEnergyUI(EnergyType energy, ASmartText amountText, ASmartText rechargeTimerText) : AMenuFrameAmountUI(amountText)
{
    const float SecondsBetweenLooks = 0.25f;

    long m_lastTimeToRechargeShown = -1;
    Routine? m_timer;

    protected override void OnCreate() => rechargeTimerText.Owner.Active = false;

    protected override void OnEnable()
    {
        EnergyManager.Instance.OnEnergyAmountChanged += OnEnergyAmountChanged;
        RestartFlowHandler.OnRestartFlowBegin += CleanUp;
        RefreshTimer();
    }

    protected override void OnDisable() => CleanUp();

    void CleanUp()
    {
        if (EnergyManager.Exists) EnergyManager.Instance.OnEnergyAmountChanged -= OnEnergyAmountChanged;
        RestartFlowHandler.OnRestartFlowBegin -= CleanUp;
        m_timer?.Stop();
    }

    void OnEnergyAmountChanged(EnergyType changed, int change, int newAmount, PlayerHorseModel? horseSource)
    {
        if (changed == energy) RefreshTimer();
    }

    void RefreshTimer()
    {
        if (Refresh() >= 0 && m_timer is not { IsRunning: true }) m_timer = Run(CountDown);
    }

    async Task CountDown(CancellationToken stop)
    {
        do await Loop.Delay(SecondsBetweenLooks, TimeKind.Real, stop);
        while (Refresh() >= 1);
    }

    long Refresh()
    {
        if (!EnergyManager.Exists) return -1;
        SetCurrentAmount(EnergyManager.Instance.GetEnergyCount(energy));
        long seconds = EnergyManager.Instance.GetTimeTillNextRecharge(energy);
        if (seconds == m_lastTimeToRechargeShown) return seconds;
        m_lastTimeToRechargeShown = seconds;
        rechargeTimerText.Owner.Active = seconds >= 0;
        if (seconds >= 0) rechargeTimerText.Text = Utils.GetTimeString(seconds, isRunningTimer: true, includeTimerIcon: true);
        MenuFrameOverlay.Instance?.HideNamesWithoutRoom();
        return seconds;
    }
}
