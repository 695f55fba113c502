/// <summary>The sign of a stranger; its picture tells what he asks for. Who has been answered has none.</summary>
sealed class NPCChallengerMapIndicatorUI : MapIndicatorUI
{
    NPCChallenger.NPCChallengerData m_challengerData;

    /// <summary>What belongs to each kind of ride.</summary>
    public required IReadOnlyDictionary<GameMode, ModeIcons> Icons { get; init; }

    public readonly record struct ModeIcons(List<SceneObject> Icons);

    public override void Init(AIndicatorManager manager, MapIndicator indicator, IndicatorType type)
    {
        TakeRecord(indicator.Target);
        base.Init(manager, indicator, type);
    }

    public override void RefreshUIState()
    {
        base.RefreshUIState();
        if (NPCChallengerManager.Exists && NPCChallengerManager.Instance.GetExistingChallengeData(m_challengerData.GameMode) is { } newest)
            m_challengerData = newest;
        bool isOpen = m_challengerData.ChallengeEntered == NPCChallenger.ChallengeState.Unentered;
        foreach (var (mode, icons) in Icons) icons.Icons.SetObjectsActiveSafe(isOpen && mode == m_challengerData.GameMode);
    }

    void TakeRecord(object? target)
    {
        if (target is NPCChallenger stranger && stranger) m_challengerData = stranger.ChallengerData;
        else if (target is PlaceholderNPCChallengerPosition { ChallengerData: { } record } place && place) m_challengerData = record;
    }
}
