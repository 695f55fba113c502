/// <summary>The steps by which a player learns to trade, as statistics count them.</summary>
static class TradingFunnelSteps
{
    public enum FunnelSteps { None, TradingUnlock, TradingButton_Badged, TradingButton, Conversation_Intro_End, PimsyNote_Trading }
}
