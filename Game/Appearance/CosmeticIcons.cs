using Quorvik.Assets;

/// <summary>Where the small pictures of cosmetics lie.</summary>
static class CosmeticIcons
{
    public const string Bundle = "cosmetic-icons";

    /// <summary>One for each; the bundle itself has to be loaded.</summary>
    public static void Fill(AIconDatabase icons, IEnumerable<ICosmeticDef> cosmetics)
    {
        foreach (var cosmetic in cosmetics) icons.Icons[cosmetic.CosmeticID] = new SpriteResourceField(Bundle, cosmetic.CosmeticID);
    }
}
