/// <summary>The steps of the three tutorial races, for analytics.</summary>
sealed class FlagChaseFunnelSteps() : AFunnelSteps<FlagChaseFunnelSteps.FunnelSteps>(WholeCatalogue())
{
    public enum FunnelSteps
    {
        None,
        Conversation_Intro_Start, Conversation_Intro_End,
        SelectRace_1, RaceStart_1, CheckpointText, Checkpoint1_1, Checkpoint2_1, Checkpoint3_1,
        RaceEnd_1, CollectRewards_1, RewardPopUp_1, Continue_1,
        SelectRace_2, RaceStart_2, FlagText_1, FlagText_2, FlagText_3, Checkpoint1_2, Checkpoint2_2, Checkpoint3_2,
        RaceEnd_2, CollectRewards_2, RewardPopUp_2, Continue_2,
        SelectRace_3, Conversation_Spirit, SpiritText, SelectCloset, EquipSaddle, ConfirmEquip,
        RaceStart_3, Checkpoint1_3, Checkpoint2_3, Checkpoint3_3,
        RaceEnd_3, CollectRewards_3, RewardPopUp_3, SpiritRewards, Continue_3,
        Conversation_Outro_Start, Conversation_Outro_End,
    }

    /// <summary>One step for each checkpoint.</summary>
    public static IReadOnlyList<FunnelSteps> FirstRaceSteps { get; } =
        [FunnelSteps.Checkpoint1_1, FunnelSteps.Checkpoint2_1, FunnelSteps.Checkpoint3_1];
    public static IReadOnlyList<FunnelSteps> SecondRaceSteps { get; } =
        [FunnelSteps.Checkpoint1_2, FunnelSteps.Checkpoint2_2, FunnelSteps.Checkpoint3_2];
    public static IReadOnlyList<FunnelSteps> ThirdRaceSteps { get; } =
        [FunnelSteps.Checkpoint1_3, FunnelSteps.Checkpoint2_3, FunnelSteps.Checkpoint3_3];
}
