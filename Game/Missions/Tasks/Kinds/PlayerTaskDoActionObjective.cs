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
        // Grooming that can't be repeated yet counts for the story: players who groomed all horses just before would have to wait.
        if (action == DailyAction.RehabTask && Storyline.Length > 0 && BondingManager.Instance.CountRecentCare() is > 0 and var done)
            CountOnNextFrame(done).Forget();
    }

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        m_action = (DailyAction)GetJSONDataNumericValue(DAILY_ACTION_KEY, (int)DailyAction.None);
        Listen();
    }

    public override void Cleanup()
    {
        CancelNextFrame();
        HorseCareMinigameManager.OnCareCompleted -= CountOne;
        ACosmeticEquipSession.OnCosmeticPurchased -= CountOne;
        CorrallingManager.OnHorseFoundEvent -= OnHorseFound;
        if (ScoutingManager.Exists) ScoutingManager.Instance.OnHorsesScouted -= OnHorsesScouted;
    }

    void Listen()
    {
        if (IsComplete()) return;
        switch (m_action)
        {
            case DailyAction.RehabTask: HorseCareMinigameManager.OnCareCompleted += CountOne; break;
            case DailyAction.BuyCosmetic: ACosmeticEquipSession.OnCosmeticPurchased += CountOne; break;
            case DailyAction.UseCharm: ScoutingManager.Instance.OnHorsesScouted += OnHorsesScouted; break;
            case DailyAction.Scout:
                ScoutingManager.Instance.OnHorsesScouted += OnHorsesScouted;
                // Scouting replaces the horses on the map. Players who want to keep them can ride to one of them instead.
                CorrallingManager.OnHorseFoundEvent += OnHorseFound;
                break;
        }
    }

    void OnHorsesScouted(IReadOnlyList<HorseModel> horses, IReadOnlyList<GachaModifier> charms)
    {
        if (m_action == DailyAction.Scout || charms.Count > 0) CountOne();
    }

    void OnHorseFound(Horse3DInstanceGameAI horse) => CountOne();
    void CountOne() => IncrementProgress(1);
}
