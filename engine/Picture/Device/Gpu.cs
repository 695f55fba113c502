namespace Engine;

/// <summary>The device that draws; without a window it is one that does nothing.</summary>
static class Gpu
{
    static readonly NoDevice s_none = new();
    static GlDevice? s_gl;

    public static IDevice Device { get; private set; } = s_none;

    /// <summary>There is one window in the life of the process at most, so its device stays.</summary>
    public static void Open() => Device = Desktop.HasPicture ? s_gl ??= new(Desktop.GlAddress) : s_none;

    /// <summary>Frees a handle from any thread, as finalisers do.</summary>
    public static void FreeLater(IDevice device, Action<IDevice, uint> free, uint handle)
    {
        if (handle != 0 && device.Draws) Seams.FreeLater(() => free(device, handle));
    }
}
