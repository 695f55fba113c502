using Quorvik.UI;

/// <summary>Tells the player's place as it stands.</summary>
sealed class FlagChaseActivePlacementUI : Component
{
    FlagChaseToyManager? m_toyManager;
    int m_lastPlacement = -1;

    public required LocaliseSmartText PlayerPosition { get; init; }

    /// <summary>Once a frame; writes only what has changed.</summary>
    public void UpdateText()
    {
        if (m_toyManager?.PlayerRaceAgent is not { } player || player.Placement == m_lastPlacement) return;
        m_lastPlacement = player.Placement;
        PlayerPosition.SetText(Words.Of(Utils.GetPlacementString(m_lastPlacement), m_lastPlacement));
    }

    protected override void OnCreate() => m_toyManager = GameplaySystemsManager.GetSystem<FlagChaseToyManager>();
}
