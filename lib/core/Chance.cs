namespace Quorvik.Core;

/// <summary>
/// Where the rules of a game get their luck from. Effects, sounds and gestures don't draw here: how often they do depends on the machine,
/// and a game with the same seed and the same deeds has to go the same way.
/// </summary>
public static class Chance
{
    public static Random Random { get; private set; } = Random.Shared;

    /// <summary>From now on the same numbers come for the same seed.</summary>
    public static void Seed(int seed) => Random = new(seed);

    [AtStart]
    static void Reset() => Random = Random.Shared;
}
