using Quorvik.Core;
using Quorvik.TreeFlowManager;
using Quorvik.UI.Timers;
using static HxAnalytics;

/// <summary>The screen with the daily missions, designed as a page of a ledger.</summary>
sealed partial class DailyMissionsScreen : HxWindow
{
    readonly RewardItemListComposite m_rewardItemListComposite = new();
    readonly HorseModelComposite m_horse = new();
    readonly List<SceneObject> m_inProgressStateUI = [], m_completedStateUI = [], m_claimedStateUI = [];
    DailyObjectivesScrollGrid m_objectivesScrollGrid = null!;
    TimerLocaliseText m_timerText = null!;
    LocaliseSmartText m_note = null!;
    SceneObject m_lockedUI = null!, m_sideUI = null!;

    public void ResetTimer() => m_timerText.SetTimer(MissionsHubScreen.NextDay);

    public void RefreshUI()
    {
        var missions = DailyMissionsManager.Instance;
        bool isLocked = missions.ObjectiveSet == null;
        bool isPaid = DailyMissionsManager.HasCollectedBonusReward(), isDone = DailyMissionsManager.HasCompletedAllDailyObjectives();
        m_lockedUI.Active = isLocked;
        m_sideUI.Active = !isLocked;
        m_inProgressStateUI.SetActive(!isLocked && !(isDone && missions.HasCollectedAllDailyObjectives()));
        m_completedStateUI.SetActive(!isLocked && isDone && !isPaid);
        m_claimedStateUI.SetActive(!isLocked && isPaid);
        // Pimsy writes something else on each day of the week.
        int day = (int)HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch().DayOfWeek;
        m_note.SetText(Words.Of($"missions.daily.note_{day}", PlayerHorseManager.Instance.GetCurrentRidingHorse()?.HorseName ?? ""));
        m_objectivesScrollGrid.Init();
        ShowStamps();
        if (missions.GetBonusReward() is { } bonus)
            m_rewardItemListComposite.Show(new(bonus, 1, RewardItem.RewardCategory.Normal, excludeAlreadyOwnedItems: false));
    }

    public void OnClaimAllClick() => DailyMissionRewards.ClaimAll();

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        ResetTimer();
        m_timerText.OnTimerCompleted += ResetTimer;
        if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } horse) m_horse.Show(horse);
        var missions = DailyMissionsManager.Instance;
        RefreshUI();
        WhileShown(() => missions.OnDailyMissionsChanged += OnDailyMissionsUpdated,
            () => missions.OnDailyMissionsChanged -= OnDailyMissionsUpdated);
        foreach (var objective in missions.GetObjectives())
            CTAEvent.FeatureConsumption.DailyMission(objective.ObjectiveID, CountType.Impression);
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        RefreshUI();
        await base.OnGainFocus(context);
    }

    protected override async Task OnHide(FlowContext context)
    {
        await base.OnHide(context);
        m_timerText.OnTimerCompleted -= ResetTimer;
        MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride();
    }

    void OnDailyMissionsUpdated() => RefreshUI();

    [Tour("DailyMissionsScreen", From = "MainHubScreen")]
    static object? Today() => null;
}
