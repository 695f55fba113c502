namespace Quorvik.Core;

/// <summary>
/// Random numbers for the rules of the game. Effects, sounds and gestures must use Dice instead: how often they need numbers depends on
/// the machine, and games with the same seed and the same input must run alike.
/// </summary>
public static class Chance
{
    public static Random Random { get; private set; } = Random.Shared;

    /// <summary>Starts a sequence that is determined by the seed.</summary>
    public static void Seed(int seed) => Random = new(seed);

    [AtStart]
    static void Reset() => Random = Random.Shared;
}
