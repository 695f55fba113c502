/// <summary>The steps of the lesson about traits, in order, as statistics count them.</summary>
sealed class TraitUpgradeFunnelSteps() : AFunnelSteps<TraitUpgradeFunnelSteps.FunnelSteps>(WholeCatalogue())
{
    public enum FunnelSteps { None, GameHub_Intro, Conversation_Intro_Start, Conversation_Intro_End, TraitSelection }
}
