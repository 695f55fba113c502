/// <summary>Base class of the panels in which clothes or tack are chosen.</summary>
abstract class AEquipCosmeticsUI : Component
{
    /// <summary>The piece that was pressed last; null for none.</summary>
    public abstract ICosmeticDef? CurrentlySelectedCosmetic { get; }
    /// <summary>The card of that piece; null if it isn't visible.</summary>
    public abstract SceneObject? SelectedCard { get; }
    public abstract void ScrollToSelectedCosmetic();

    /// <param name="refreshCosmeticLists">The player's inventory has changed.</param>
    /// <param name="subStatusChanged">The player has become a member or is no longer one.</param>
    public abstract void RefreshUI(bool refreshCosmeticLists, bool subStatusChanged);
    /// <summary>Leaves the screen with a flow trigger, after the player has decided what to do with unpaid pieces.</summary>
    public abstract void LeaveScreenTriggerOverride(string trigger, bool loadScreen);
    public abstract void Undo();
    public abstract void UndoAll();
    public abstract void Redo();
    public abstract int GetEquipHistoryIndex();
    public abstract int GetEquipHistoryCount();
    public abstract void EquipDefaults();
    public abstract void ChangeEquipMode(ASelectCosmeticsScreen.EquipMode mode);
}
