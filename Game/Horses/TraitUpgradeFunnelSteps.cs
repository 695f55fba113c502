/// <summary>The steps of the lesson about traits, in order, as statistics count them.</summary>
static class TraitUpgradeFunnelSteps
{
    public enum FunnelSteps { None, GameHub_Intro, Conversation_Intro_Start, Conversation_Intro_End, TraitSelection }
}
