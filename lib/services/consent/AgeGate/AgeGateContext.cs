namespace Quorvik.Consent;

/// <summary>Passes the player's age from the age question to the code that needs it.</summary>
public sealed class AgeGateContext
{
    public const int INVALID = -1, MIN_AGE = 3, ADULT_AGE = 18;
    /// <summary>Assumed for a supervised child if the age isn't known.</summary>
    public const int DEFAULT_CHILD_AGE_FOR_AGE_SIGNALS = 12;
    public const string AGE_INDEX_KEY = "age_index", AGE_GATE_DATE_KEY = "age_gate_date";

    /// <summary>The age in years.</summary>
    public int AgeIndex { get; set; } = INVALID;
    public bool IsChild => AgeIndex < ADULT_AGE;
}
