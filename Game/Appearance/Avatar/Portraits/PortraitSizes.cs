using Quorvik.Graphics;

/// <summary>The resolution and the cache size for each type of portrait.</summary>
static class PortraitSizes
{
    public const string Small = "Small", Card = "Card", Large = "Large", Poster = "Poster", WidePoster = "WidePoster", Talk = "Talk";

    public static readonly PortraitSizeProfiles Profiles = new(
        Square(Small, 128, kept: 32), Square(Card, 256, kept: 24), Square(Large, 512, kept: 4),
        new(Poster, 600, 800) { Depth = DepthBits.Depth_24, MaxUnusedCacheCount = 6 },
        new(WidePoster, 960, 540) { Depth = DepthBits.Depth_24, MaxUnusedCacheCount = 6 },
        // In conversations, two pictures are needed at once while one face fades into the next.
        new(Talk, PortraitFrame.Width, PortraitFrame.Height) { Depth = DepthBits.Depth_24, MaxUnusedCacheCount = 2 });

    static PortraitProfile Square(string name, int size, int kept) =>
        new(name, size, size) { Depth = DepthBits.Depth_24, InitialCapacity = kept, MaxUnusedCacheCount = kept };
}
