namespace Quorvik.Core;

/// <summary>Sets the speed of game time to the product of all requested scales.</summary>
public static class TimeScaleManager
{
    static readonly Listeners<Action<float>> s_changed = new();
    static readonly List<(int Handle, float TimeScale)> s_timeScaleAffectors = [];
    static int s_nextTimeScaleHandle;

    public static event Action<float>? TimescaleChanged { add => s_changed.Add(value); remove => s_changed.Remove(value); }

    /// <summary>Returns a handle for removing the scale.</summary>
    public static int ApplyTimeScale(float scale)
    {
        int handle = s_nextTimeScaleHandle;
        s_nextTimeScaleHandle = (handle + 1) % int.MaxValue;
        s_timeScaleAffectors.Add((handle, scale));
        Refresh();
        return handle;
    }

    public static void UpdateTimeScale(int handle, float scale)
    {
        int index = Find(handle);
        if (index < 0) return;
        s_timeScaleAffectors[index] = (handle, scale);
        Refresh();
    }

    public static void RemoveTimeScale(int handle)
    {
        int index = Find(handle);
        if (index < 0) return;
        s_timeScaleAffectors.FastEraseAt(index);
        Refresh();
    }

    /// <summary>Removes all scales without raising events.</summary>
    public static void Flush()
    {
        s_timeScaleAffectors.Clear();
        Clock.Scale = 1;
    }

    static int Find(int handle) => s_timeScaleAffectors.FindIndex(affector => affector.Handle == handle);

    static void Refresh()
    {
        float scale = 1;
        foreach (var affector in s_timeScaleAffectors) scale *= affector.TimeScale;
        Clock.Scale = scale;
        s_changed.All?.Invoke(scale);
    }

    [AtStart]
    static void Reset()
    {
        s_timeScaleAffectors.Clear();
        s_nextTimeScaleHandle = 0;
    }
}
