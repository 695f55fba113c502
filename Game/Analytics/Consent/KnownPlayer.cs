using Quorvik.Consent;

/// <summary>For games that nobody has begun by hand: an adult who was asked all there is to ask, and has agreed.</summary>
static class KnownPlayer
{
    const int Age = 30;

    public static void Introduce()
    {
        AgeGateFlow.PersistAgeContext(Age);
        ConsentServices.Form.Give(isAllowed: true);
    }
}
