namespace Quorvik.Graphics;

/// <summary>A picture that a studio draws, perhaps some frames from now.</summary>
public sealed class PortraitTextureData(int width, int height, int depth, Format format)
{
    public event Action? OnPortraitReady;

    public RenderTexture? Texture { get; private set; } = new(width, height, format);
    /// <summary>Bits that the camera needs to tell near from far.</summary>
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

    /// <summary>The subject could not be prepared, so there is only its background.</summary>
    internal bool IsEmpty { get; set; }

    public void Release()
    {
        Texture?.Dispose();
        Texture = null;
    }
}
