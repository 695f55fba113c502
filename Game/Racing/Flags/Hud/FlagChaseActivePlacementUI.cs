/// <summary>Shows the player's current place.</summary>
sealed class FlagChaseActivePlacementUI : Component
{
    FlagChaseToyManager? m_toyManager;
    int m_lastPlacement = -1;

    public required LocaliseSmartText PlayerPosition { get; init; }

    /// <summary>Called once per frame; only updates the text when the place has changed.</summary>
    public void UpdateText()
    {
        if (m_toyManager?.PlayerRaceAgent is not { } player || player.Placement == m_lastPlacement) return;
        m_lastPlacement = player.Placement;
        PlayerPosition.SetText(Words.Of(Utils.GetPlacementString(m_lastPlacement), m_lastPlacement));
    }

    protected override void OnCreate() => m_toyManager = GameplaySystemsManager.GetSystem<FlagChaseToyManager>();
}
