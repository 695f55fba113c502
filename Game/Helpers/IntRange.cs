using Quorvik.Core;

/// <summary>A whole number from one to another.</summary>
readonly record struct IntRange(int Min, int Max)
{
    /// <summary>Another one each time; both ends may come.</summary>
    public int Random => (int)Chance.Random.NextInt64(Min, (long)Max + 1);
}
