namespace Quorvik.Graphics;

/// <summary>The sizes in which a game shows portraits.</summary>
public sealed class PortraitSizeProfiles(params PortraitProfile[] portraitSizes)
{
    public IReadOnlyList<PortraitProfile> PortraitSizes => portraitSizes;

    public PortraitProfile? GetPortraitProfile(string portraitSizeProfile) =>
        Array.Find(portraitSizes, profile => profile.Name == portraitSizeProfile);
}

/// <summary>A size, and how many unused portraits of it are cached.</summary>
public sealed class PortraitProfile(string name, int width, int height)
{
    public string Name => name;
    public (int Width, int Height) PixelSize => (width, height);
    public DepthBits Depth { get; init; } = DepthBits.Depth_16;
    public Format Format { get; init; } = Format.Rgba8;
    public int InitialCapacity { get; init; }
    public int MaxUnusedCacheCount { get; init; }
}

/// <summary>The precision of the depth buffer.</summary>
public enum DepthBits { None = 0, Depth_16 = 16, Depth_24 = 24, Depth_Stencil = 32 }
