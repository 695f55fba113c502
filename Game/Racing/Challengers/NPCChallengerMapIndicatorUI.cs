/// <summary>The sign of a stranger; its picture tells what he asks for. Who has been answered has none.</summary>
sealed class NPCChallengerMapIndicatorUI : MapIndicatorUI
{
    NPCChallenger.NPCChallengerData m_challengerData;

    /// <summary>What belongs to each kind of ride.</summary>
    public required IReadOnlyDictionary<GameMode, ModeIcons> Icons { get; init; }

    public readonly record struct ModeIcons(List<SceneObject> Icons);

    /// <summary>Of a stranger, or of his place on the map while no ride is loaded; null for anything else.</summary>
    public static NPCChallenger.NPCChallengerData? DataOf(IMapProximityObject target) => target switch
    {
        NPCChallenger stranger when stranger => stranger.ChallengerData,
        PlaceholderNPCChallengerPosition place when place => place.ChallengerData,
        _ => null,
    };

    public override void Init(AIndicatorManager manager, MapIndicator indicator, IndicatorType type)
    {
        if (DataOf(indicator.Target) is { } data) m_challengerData = data;
        base.Init(manager, indicator, type);
    }

    public override void RefreshUIState()
    {
        base.RefreshUIState();
        if (NPCChallengerManager.Exists && NPCChallengerManager.Instance.GetExistingChallengeData(m_challengerData.GameMode) is { } newest)
            m_challengerData = newest;
        bool isOpen = m_challengerData.ChallengeEntered == NPCChallenger.ChallengeState.Unentered;
        Button?.Interactable = isOpen;
        foreach (var (mode, icons) in Icons) icons.Icons.SetObjectsActiveSafe(isOpen && mode == m_challengerData.GameMode);
    }
}
