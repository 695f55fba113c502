namespace Quorvik.Consent;

/// <summary>Carries the player's age from whoever asks to whoever wants to know.</summary>
public sealed class AgeGateContext
{
    public const int INVALID = -1, MIN_AGE = 3, ADULT_AGE = 18;
    /// <summary>Of a supervised child about whom nothing else is known.</summary>
    public const int DEFAULT_CHILD_AGE_FOR_AGE_SIGNALS = 12;
    public const string AGE_INDEX_KEY = "age_index", AGE_GATE_DATE_KEY = "age_gate_date";

    /// <summary>In years.</summary>
    public int AgeIndex { get; set; } = INVALID;
    public bool IsChild => AgeIndex < ADULT_AGE;
}
