namespace Quorvik.Graphics;

/// <summary>The texture of a portrait, which may be drawn some frames later.</summary>
public sealed class PortraitTextureData(int width, int height, int depth, Format format)
{
    public event Action? OnPortraitReady;

    public RenderTexture? Texture { get; private set; } = new(width, height, format);
    /// <summary>The number of bits of the depth buffer.</summary>
    internal int Depth => depth;

    public bool Ready
    {
        get;
        internal set
        {
            field = value;
            if (value) OnPortraitReady?.Invoke();
        }
    }

    /// <summary>True if preparing the subject has failed, so that only the background is visible.</summary>
    internal bool IsEmpty { get; set; }

    public void Release()
    {
        Texture?.Dispose();
        Texture = null;
    }
}
