/// <summary>Will say what amber costs in the player's own money.</summary>
static class HxRealMoneyCostHelper
{
    /// <summary>Null until the store has its prices.</summary>
    public static string? GetLocalisedPrice(int pcAmount) => null;
}
