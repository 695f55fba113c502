/// <summary>Base class of the cards that open when an indicator on the map is selected.</summary>
abstract class AScoutingMapContextMenu : Component
{
    protected ScoutScreen? m_scoutScreen;

    /// <summary>The control that is selected first when the card opens.</summary>
    public virtual SceneObject? FirstSelected => Ui.FirstChoice(Owner);

    public virtual void Refresh(ScoutScreen scoutScreen, MapIndicator indicator) => m_scoutScreen = scoutScreen;

    /// <summary>Called when the player returns to the map from a popup, which may have changed something.</summary>
    public virtual void OnScoutScreenGainFocus() { }

    public void CloseMenu() => m_scoutScreen?.CloseContextMenu(this).Forget();
}
