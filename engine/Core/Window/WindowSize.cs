namespace Engine;

/// <summary>Remembers the size of the window until the next start.</summary>
static class WindowSize
{
    const string WidthKey = "window.width", HeightKey = "window.height", MaximisedKey = "window.maximised", FullKey = "window.full";
    /// <summary>The size of the system's window frame at a scale of 1.</summary>
    static readonly Vector2 s_frame = new(16, 40);

    public static Vector2 Usual { get; } = new(1280, 720);
    public static Vector2 Least { get; } = new(600, 400);

    public static bool IsMaximised
    {
        get => Prefs.Get(MaximisedKey, 0) != 0;
        set => Prefs.Set(MaximisedKey, value ? 1 : 0);
    }

    /// <summary>Whether the window filled the screen last time, so that it opens like that instead of changing its size at once.</summary>
    public static bool IsFull
    {
        get => Prefs.Get(FullKey, 0) != 0;
        set => Prefs.Set(FullKey, value ? 1 : 0);
    }

    /// <summary>The saved size at the scale of the display, limited to the available room.</summary>
    public static Vector2 Remembered(float scale, Vector2? room)
    {
        var size = new Vector2(Prefs.Get(WidthKey, (int)Usual.X), Prefs.Get(HeightKey, (int)Usual.Y)) * scale;
        var most = room is { } area ? area - s_frame * scale : Usual * scale;
        return Vector2.Max(Vector2.Min(size, most), Least);
    }

    public static void Remember(Vector2 size, float scale)
    {
        Prefs.Set(WidthKey, (int)MathF.Round(size.X / scale));
        Prefs.Set(HeightKey, (int)MathF.Round(size.Y / scale));
    }
}
