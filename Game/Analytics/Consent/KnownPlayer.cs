using Quorvik.Consent;
using Quorvik.Platform;

/// <summary>For games that nobody has begun by hand: an adult who was asked all there is to ask, and has agreed to all of it.</summary>
static class KnownPlayer
{
    const int Age = 30;

    /// <summary>She has had all lessons; the game notes it when it starts.</summary>
    public static bool HasLearned { get; set; }

    public static void Introduce()
    {
        HasLearned = true;
        AgeGateFlow.PersistAgeContext(Age);
        ConsentServices.Form.Give(isAllowed: true);
        NotificationServices.Practice.Give(PermissionState.Granted);
    }

    [AtStart]
    static void Reset() => HasLearned = false;
}
