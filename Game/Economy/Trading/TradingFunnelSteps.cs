/// <summary>The steps by which a player learns to trade, as statistics count them.</summary>
sealed class TradingFunnelSteps() : AFunnelSteps<TradingFunnelSteps.FunnelSteps>(WholeCatalogue())
{
    public enum FunnelSteps { None, TradingUnlock, TradingButton_Badged, TradingButton, Conversation_Intro_End, PimsyNote_Trading }
}
