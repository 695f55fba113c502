/// <summary>Steps in which players learn to trade, for analytics.</summary>
sealed class TradingFunnelSteps() : AFunnelSteps<TradingFunnelSteps.FunnelSteps>(WholeCatalogue())
{
    public enum FunnelSteps { None, TradingUnlock, TradingButton_Badged, TradingButton, Conversation_Intro_End, PimsyNote_Trading }
}
