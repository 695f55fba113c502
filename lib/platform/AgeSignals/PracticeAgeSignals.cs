namespace Quorvik.Platform;

/// <summary>What the practice age signals say; by default nothing, as for an adult.</summary>
public sealed record AgeSignalsConfig
{
    public AgeSignalsResult? Result { get; set; }
    public int? ErrorCode { get; set; }
    /// <summary>No answer ever comes.</summary>
    public bool IsSilent { get; set; }
}

/// <summary>Stands in for a phone's age signals: this system has no such service.</summary>
public sealed class PracticeAgeSignals(AgeSignalsConfig config) : IAgeSignalsService
{
    public void CheckAgeSignals(IAgeSignalsSuccessListener succeeded, IAgeSignalsFailureListener failed)
    {
        if (config.IsSilent) return;
        if (config.ErrorCode is { } code) failed.OnFailure(code);
        else succeeded.OnSuccess(config.Result);
    }
}
