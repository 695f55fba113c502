namespace Quorvik.StandIns;

/// <summary>A phone's service that knows the age group of its owner. It answers once, on any thread, or not at all.</summary>
public interface IAgeSignalsService
{
    void CheckAgeSignals(IAgeSignalsSuccessListener succeeded, IAgeSignalsFailureListener failed);
}

public interface IAgeSignalsSuccessListener
{
    /// <summary>Receives null for adults, and where the law doesn't allow the question.</summary>
    void OnSuccess(AgeSignalsResult? result);
}

public interface IAgeSignalsFailureListener
{
    void OnFailure(int? errorCode);
}

/// <summary>The age range of the owner, and a status such as "SUPERVISED".</summary>
public sealed record AgeSignalsResult(int? AgeLower, int? AgeUpper, string? UserStatus);
