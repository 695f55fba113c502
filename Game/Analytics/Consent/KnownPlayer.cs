using Quorvik.Consent;
using Quorvik.Platform;

/// <summary>For games that nobody has begun by hand: an adult who was asked all there is to ask, and has agreed to all of it.</summary>
static class KnownPlayer
{
    const int Age = 30;

    public static void Introduce()
    {
        AgeGateFlow.PersistAgeContext(Age);
        ConsentServices.Form.Give(isAllowed: true);
        NotificationServices.Practice.Give(PermissionState.Granted);
    }
}
