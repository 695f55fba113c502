namespace Quorvik.Platform;

/// <summary>A phone may know how old its owner is, or who watches over her. It answers once, from any thread, or never.</summary>
public interface IAgeSignalsService
{
    void CheckAgeSignals(IAgeSignalsSuccessListener succeeded, IAgeSignalsFailureListener failed);
}

public interface IAgeSignalsSuccessListener
{
    /// <summary>Null where nobody may ask, and for adults.</summary>
    void OnSuccess(AgeSignalsResult? result);
}

public interface IAgeSignalsFailureListener
{
    void OnFailure(int? errorCode);
}

/// <summary>The bounds of the owner's age, and a word such as "SUPERVISED".</summary>
public sealed record AgeSignalsResult(int? AgeLower, int? AgeUpper, string? UserStatus);
