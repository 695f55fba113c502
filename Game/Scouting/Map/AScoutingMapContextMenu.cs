/// <summary>The card of one kind of signs on the large map.</summary>
abstract class AScoutingMapContextMenu : Component
{
    protected ScoutScreen? m_scoutScreen;

    /// <summary>Where the selection begins when the card comes.</summary>
    public virtual SceneObject? FirstSelected => Ui.FirstChoice(Owner);

    public virtual void Refresh(ScoutScreen scoutScreen, MapIndicator indicator) => m_scoutScreen = scoutScreen;

    /// <summary>The player comes back from a popup, where something may have changed.</summary>
    public virtual void OnScoutScreenGainFocus() { }

    public void CloseMenu() => m_scoutScreen?.CloseContextMenu(this).Forget();
}
