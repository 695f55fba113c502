namespace Content.Valley;

/// <summary>The material of a surface. From Birch on, these are pictures of leaves with transparent areas.</summary>
enum Skin
{
    Plain, Bark, Planks, Shingles, Stone, Rock, Masonry, Timber, Straw, Glossy, BirchBark, Birch, Oak, Pine,
    Willow, Apple, Fern, Reed, Spruce, Heather, Herb, Blossom, Sedge,
}

static class SkinKinds
{
    public static bool IsLeafy(this Skin skin) => skin >= Skin.Birch;
}
