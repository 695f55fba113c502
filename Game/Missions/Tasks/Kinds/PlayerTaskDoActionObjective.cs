/// <summary>Requires an everyday action (see DailyAction).</summary>
sealed class PlayerTaskDoActionObjective : APlayerTaskMissionObjective
{
    const string DAILY_ACTION_KEY = "daily_action";

    DailyAction m_action = DailyAction.None;

    public override PlayerTaskType GetTaskType() => PlayerTaskType.DoAction;

    public void SetAction(DailyAction action)
    {
        SetJSONDataValue(DAILY_ACTION_KEY, (int)(m_action = action));
        Listen();
    }

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        m_action = (DailyAction)GetJSONDataNumericValue(DAILY_ACTION_KEY, (int)DailyAction.None);
        Listen();
    }

    public override void Cleanup()
    {
        HorseCareMinigameManager.OnCareCompleted -= CountOne;
        ACosmeticEquipSession.OnCosmeticPurchased -= CountOne;
        if (ScoutingManager.Exists) ScoutingManager.Instance.OnHorsesScouted -= OnHorsesScouted;
    }

    void Listen()
    {
        if (IsComplete()) return;
        switch (m_action)
        {
            case DailyAction.RehabTask: HorseCareMinigameManager.OnCareCompleted += CountOne; break;
            case DailyAction.BuyCosmetic: ACosmeticEquipSession.OnCosmeticPurchased += CountOne; break;
            case DailyAction.Scout or DailyAction.UseCharm: ScoutingManager.Instance.OnHorsesScouted += OnHorsesScouted; break;
        }
    }

    void OnHorsesScouted(IReadOnlyList<HorseModel> horses, IReadOnlyList<GachaModifier> charms)
    {
        if (m_action == DailyAction.Scout || charms.Count > 0) CountOne();
    }

    void CountOne() => IncrementProgress(1);
}
