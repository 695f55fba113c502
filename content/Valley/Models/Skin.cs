namespace Content.Valley;

/// <summary>What a surface is made of; from Birch on, pictures of leaves with holes.</summary>
enum Skin
{
    Plain, Bark, Planks, Shingles, Stone, Rock, Masonry, Timber, Straw, Glossy, BirchBark, Birch, Oak, Pine,
    Willow, Apple, Fern, Reed, Spruce, Heather, Herb, Blossom, Sedge,
}

static class SkinKinds
{
    public static bool IsLeafy(this Skin skin) => skin >= Skin.Birch;
}
