using Quorvik.UI;
using static ScoutingSessionModel;

/// <summary>The card of a wild horse: what is known about it, and whether the player tracks it.</summary>
sealed class ScoutingMapHorseMenu : AScoutingMapContextMenu
{
    HorseMapIndicatorUI? m_horseMapIndicator;

    /// <summary>Raised when the player asks for the next (1) or previous (-1) horse.</summary>
    public event Action<int>? OnHorseSwap;

    public required HorseModelComposite Composite { get; init; }
    public required SceneObject HorseSilhouette { get; init; }
    public required SceneObject HorseRevealed { get; init; }
    public required ASmartText HorseCountText { get; init; }
    public required IReadOnlyList<HxToggle> TrackToggles { get; init; }
    public IReadOnlyList<SceneObject> DefaultObjects { get; init; } = [];
    /// <summary>Shown only if a mission asks for this horse.</summary>
    public IReadOnlyList<SceneObject> StoryObjects { get; init; } = [];

    public override SceneObject? FirstSelected => TrackToggles[0].Owner;

    public override void Refresh(ScoutScreen scoutScreen, MapIndicator indicator)
    {
        base.Refresh(scoutScreen, indicator);
        if (indicator.IndicatorUI is HorseMapIndicatorUI { ScoutedHorse: { } horse } sign)
        {
            m_horseMapIndicator = sign;
            Composite.Show(horse.Horse);
            foreach (var toggle in TrackToggles) toggle.SetIsOnWithoutNotify(ScoutingManager.Instance.IsHorseTracked(horse.ID));
            bool isWanted = MissionTasksManager.Instance.DoesHorseFulfilCurrentMission(horse.Horse,
                RescueHorseWithTagsObjective.RequiredAction.Befriend, includeCustomHorse: true, isHorseSelectScreen: false);
            StoryObjects.SetObjectsActiveSafe(isWanted);
            DefaultObjects.SetObjectsActiveSafe(!isWanted);
            bool isKnown = horse.State >= ScoutedHorseState.Found || horse.Horse.IsCustomHorseFromObjective;
            HorseRevealed.Active = isKnown;
            HorseSilhouette.Active = !isKnown;
        }
        HorseCountText.Text = scoutScreen.GetHorseCountText();
    }

    public void OnHorseTrackingChanged(bool value)
    {
        if (m_horseMapIndicator?.ScoutedHorse is not { } horse) return;
        ScoutingManager.Instance.TrackHorse(horse.ID, value);
        m_scoutScreen?.IndicatorManager.RefreshIndicators();
        // The list below the map also says which horse is followed.
        m_scoutScreen?.RefreshUI();
    }

    public void SwapHorse(int increment) => OnHorseSwap?.Invoke(increment);
}
