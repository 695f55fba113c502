namespace Quorvik.Consent.Specs;

/// <summary>The values that the game needs from the IAB's consent standard for US states (GPP).</summary>
public static class IABGPP
{
    public const string SectionKey = "IABGPP_GppSID", StringKey = "IABGPP_HDR_GppString";
    /// <summary>The consent string of a player who wants no sale and no sharing of data, and no personalised advertisements.</summary>
    public const string OptedOut = "DBABL~BVQVAAAAAg";

    public static class Sections
    {
        /// <summary>Section 7, which applies to all states.</summary>
        public static class usnat1
        {
            public const string Id = "7";

            public static bool GetConsentStatus(ConsentType type, string gppString) =>
                type == ConsentType.DoNotSell == (gppString == OptedOut);
        }
    }
}
