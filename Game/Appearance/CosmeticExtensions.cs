/// <summary>Will name clothes and tack by what they are.</summary>
static class CosmeticExtensions
{
    public static string GetLocalisedDisplayName(ACosmeticDef cosmetic) => Words.Of(cosmetic.DisplayNameKey);
}
