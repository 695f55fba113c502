/// <summary>Will let coins and the like fly from where they were won to their counter.</summary>
sealed class FlyUpManager
{
    public enum FlyUpTypes
    {
        SC, PC, ScoutCurrency, GameModeEnergy, PlayerXP, ClosetXP, InventoryItemMenuFrame, InventoryItemGameHUD, HorseBondXP,
    }

    /// <summary>Null while there is none.</summary>
    public static FlyUpManager? Instance => null;

    public void ActivateFlyUp(FlyUpTypes type, int amount, Transform origin, string? itemID = null) { }
}
