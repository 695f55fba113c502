namespace Quorvik.Consent.Specs;

/// <summary>The standard for American states, as far as the game needs it.</summary>
public static class IABGPP
{
    public const string SectionKey = "IABGPP_GppSID", StringKey = "IABGPP_HDR_GppString";
    /// <summary>The player wants her data neither sold nor shared, and no advertisements made for her.</summary>
    public const string OptedOut = "DBABL~BVQVAAAAAg";

    public static class Sections
    {
        /// <summary>What holds in all states; section 7.</summary>
        public static class usnat1
        {
            public const string Id = "7";

            public static bool GetConsentStatus(ConsentType type, string gppString) =>
                type == ConsentType.DoNotSell == (gppString == OptedOut);
        }
    }
}
