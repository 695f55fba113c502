namespace Quorvik.Graphics;

/// <summary>The sizes in which a game shows portraits.</summary>
public sealed class PortraitSizeProfiles(params PortraitProfile[] portraitSizes)
{
    public IReadOnlyList<PortraitProfile> PortraitSizes => portraitSizes;

    public PortraitProfile? GetPortraitProfile(string portraitSizeProfile) =>
        Array.Find(portraitSizes, profile => profile.Name == portraitSizeProfile);
}

/// <summary>One size, and how many pictures of it are kept while nobody looks at them.</summary>
public sealed class PortraitProfile(string name, int width, int height)
{
    public string Name => name;
    public (int Width, int Height) PixelSize => (width, height);
    public DepthBits Depth { get; init; } = DepthBits.Depth_16;
    public Format Format { get; init; } = Format.Rgba8;
    public int InitialCapacity { get; init; }
    public int MaxUnusedCacheCount { get; init; }
}

/// <summary>How finely a picture tells near from far.</summary>
public enum DepthBits { None = 0, Depth_16 = 16, Depth_24 = 24, Depth_Stencil = 32 }
