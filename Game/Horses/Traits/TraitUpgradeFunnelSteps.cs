/// <summary>The steps of the tutorial about traits, for analytics.</summary>
sealed class TraitUpgradeFunnelSteps() : AFunnelSteps<TraitUpgradeFunnelSteps.FunnelSteps>(WholeCatalogue())
{
    public enum FunnelSteps { None, GameHub_Intro, Conversation_Intro_Start, Conversation_Intro_End, TraitSelection }
}
