namespace Quorvik.Platform;

/// <summary>What can be wrong with the practice services; it stays so until it is taken back.</summary>
[Flags]
public enum AdTrouble
{
    None = 0,
    /// <summary>They don't start.</summary>
    Start = 1,
    /// <summary>There is nothing to show.</summary>
    Fill = 2,
    /// <summary>What was loaded can't be shown.</summary>
    Display = 4,
    /// <summary>Credits are not given out.</summary>
    Spend = 8,
    /// <summary>Answers take twenty seconds.</summary>
    Late = 16,
    /// <summary>There are no answers at all.</summary>
    Silence = 32,
}
