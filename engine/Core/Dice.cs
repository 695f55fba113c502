namespace Engine;

/// <summary>The luck of effects, gestures and sounds. With made-up time it is the same in every run.</summary>
public static class Dice
{
    static Random s_madeUp = new(1);

    /// <summary>Other threads draw at moments that differ from run to run, so they leave the main thread's numbers alone.</summary>
    public static Random Random => Clock.IsMadeUp && MainThread.IsCurrent ? s_madeUp : Random.Shared;

    [AtStart]
    static void Reset() => s_madeUp = new(1);
}
