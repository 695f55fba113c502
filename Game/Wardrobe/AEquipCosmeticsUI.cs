/// <summary>The part of a wardrobe in which clothes or tack are chosen, for the screen around it.</summary>
abstract class AEquipCosmeticsUI : Component
{
    /// <param name="refreshCosmeticLists">Pieces have changed hands.</param>
    /// <param name="subStatusChanged">The player has become a member, or is none any more.</param>
    public abstract void RefreshUI(bool refreshCosmeticLists, bool subStatusChanged);
    /// <summary>Leaves by a trigger, as soon as it is clear what becomes of things that aren't paid.</summary>
    public abstract void LeaveScreenTriggerOverride(string trigger, bool loadScreen);
    public abstract void Undo();
    public abstract void UndoAll();
    public abstract void Redo();
    public abstract int GetEquipHistoryIndex();
    public abstract int GetEquipHistoryCount();
    public abstract void EquipDefaults();
    public abstract void ChangeEquipMode(ASelectCosmeticsScreen.EquipMode mode);
}
