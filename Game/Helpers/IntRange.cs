using Quorvik.Core;

/// <summary>A range of integers.</summary>
readonly record struct IntRange(int Min, int Max)
{
    /// <summary>A new random number at each call; both limits are included.</summary>
    public int Random => (int)Chance.Random.NextInt64(Min, (long)Max + 1);
}
