/// <summary>The asset bundles with bodies and clothes of people.</summary>
static class RiderBundles
{
    public static readonly string[] All = ["rider", "hair", "tops", "jackets", "legwear", "footwear", "hosiery", "neckwear", "headwear"];

    /// <summary>Lists everything by the IDs of the cosmetics, and depends on all other bundles of people.</summary>
    public const string Wardrobe = "wardrobe";
}
