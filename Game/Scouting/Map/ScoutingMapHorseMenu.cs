using Quorvik.UI;
using static ScoutingSessionModel;

/// <summary>Who a wild horse is, as far as anybody knows, and whether the player follows her trail.</summary>
sealed class ScoutingMapHorseMenu : AScoutingMapContextMenu
{
    HorseMapIndicatorUI? m_horseMapIndicator;

    /// <summary>To the next horse, or back to the last.</summary>
    public event Action<int>? OnHorseSwap;

    public required HorseModelComposite Composite { get; init; }
    public required SceneObject HorseSilhouette { get; init; }
    public required SceneObject HorseRevealed { get; init; }
    public required ASmartText HorseCountText { get; init; }
    public required IReadOnlyList<HxToggle> TrackToggles { get; init; }
    public IReadOnlyList<SceneObject> DefaultObjects { get; init; } = [];
    /// <summary>For a horse that a mission looks for.</summary>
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
        if (value) ScoutingMapCards.SayThatSignLeads();
        m_scoutScreen?.IndicatorManager.RefreshIndicators();
    }

    public void SwapHorse(int increment) => OnHorseSwap?.Invoke(increment);
}
