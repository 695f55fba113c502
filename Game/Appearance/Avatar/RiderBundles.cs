namespace Game;

/// <summary>What people are made of and can wear.</summary>
static class RiderBundles
{
    public static readonly string[] All = ["rider", "hair", "tops", "jackets", "legwear", "footwear", "hosiery", "neckwear", "headwear"];

    /// <summary>Names everything by the ids of cosmetics, and needs all the others.</summary>
    public const string Wardrobe = "wardrobe";
}
