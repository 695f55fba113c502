namespace Engine;

/// <summary>Random numbers for effects, gestures and sounds. With made-up time they are the same in every run.</summary>
public static class Dice
{
    static Random s_madeUp = new(1);

    /// <summary>Other threads use their own numbers, because the order of their calls differs from run to run.</summary>
    public static Random Random => Clock.IsMadeUp && MainThread.IsCurrent ? s_madeUp : Random.Shared;

    [AtStart]
    static void Reset() => s_madeUp = new(1);
}
