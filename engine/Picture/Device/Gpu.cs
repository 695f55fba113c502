namespace Engine;

/// <summary>The device that draws; without a window it is one that does nothing.</summary>
static class Gpu
{
    static readonly NoDevice s_none = new();

    public static IDevice Device { get; private set; } = s_none;

    /// <summary>Every window has a device of its own; what was made for the last one is made anew when it is next used.</summary>
    public static void Open() => Device = Desktop.HasPicture ? new GlDevice(Desktop.GlAddress) : s_none;

    /// <summary>Frees a handle from any thread, as finalisers do.</summary>
    public static void FreeLater(IDevice device, Action<IDevice, uint> free, uint handle)
    {
        if (handle != 0 && device.Draws) Seams.FreeLater(() => { if (device == Device) free(device, handle); });
    }
}
