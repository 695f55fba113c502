using Quorvik.Assets;

/// <summary>Fills databases with the icons of cosmetics.</summary>
static class CosmeticIcons
{
    public const string Bundle = "cosmetic-icons";

    /// <summary>Adds an icon for each cosmetic; the bundle itself must be loaded.</summary>
    public static void Fill(AIconDatabase icons, IEnumerable<ICosmeticDef> cosmetics)
    {
        foreach (var cosmetic in cosmetics) icons.Icons[cosmetic.CosmeticID] = new SpriteResourceField(Bundle, cosmetic.CosmeticID);
    }
}
