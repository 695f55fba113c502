namespace Engine;

/// <summary>The current graphics device; without a window it does nothing.</summary>
static class Gpu
{
    static readonly NoDevice s_none = new();

    public static IDevice Device { get; private set; } = s_none;

    /// <summary>Each window gets a new device. Textures and meshes are sent again when they are next used.</summary>
    public static void Open() => Device = Desktop.HasPicture ? new GlDevice(Desktop.GlAddress) : s_none;

    /// <summary>Frees a handle; can be called from any thread, for example by finalisers.</summary>
    public static void FreeLater(IDevice device, Action<IDevice, uint> free, uint handle)
    {
        if (handle != 0 && device.Draws) FrameHooks.FreeLater(() => { if (device == Device) free(device, handle); });
    }
}
