using Quorvik.Core.Logging;

namespace Quorvik.Advertising.PartnerOfferwall;

public static class LogID
{
    public static readonly int PARTNER_OFFERWALL = EngineLog.CreateCategory("OfferwallPartner", ColourEnum.Yellow, LogLevel.All);
}
