/// <summary>The steps of the three tutorial races, for analytics.</summary>
sealed class BarrelRacingFunnelSteps() : AFunnelSteps<BarrelRacingFunnelSteps.FunnelSteps>(WholeCatalogue())
{
    /// <summary>
    /// Numbers follow from the order, so a step put in the middle shifts those after it. Names
    /// matter too: SendBarrelRacingFunnelEvent sends them as text.
    /// </summary>
    public enum FunnelSteps
    {
        None,
        Conversation_Intro_Start, Conversation_Intro_End,
        SelectRace_1, RaceStart_1, BarrelDirectionText, StartGate_1,
        Barrel1Start_1, Barrel1End_1, Barrel2Start_1, Barrel2End_1, Barrel3Start_1, Barrel3End_1,
        RaceEnd_1, CollectRewards_1, RewardPopUp_1,
        /// <summary>
        /// RaceStart_2 is 17 and StartGate_2 is set to 19, so 18 belongs to no step. Counting goes
        /// on from there, up to 37 for Conversation_Outro_End.
        /// </summary>
        SelectRace_2, RaceStart_2, StartGate_2 = 19,
        Barrel1Start_2, Barrel1End_2, Barrel2Start_2, Barrel2End_2,
        RaceEnd_2, CollectRewards_2, RewardPopUp_2,
        SelectRace_3, BestDressTab, SelectCloset, EquipSaddle, ConfirmEquip, RaceStart_3, StartGate_3,
        RaceEnd_3, CollectRewards_3, RewardPopUp_3,
        Conversation_Outro_End,
    }

    /// <summary>One step for each ring.</summary>
    public static IReadOnlyList<FunnelSteps> FirstRaceSteps { get; } =
    [
        FunnelSteps.Barrel1Start_1, FunnelSteps.Barrel1End_1, FunnelSteps.Barrel2Start_1, FunnelSteps.Barrel2End_1,
        FunnelSteps.Barrel3Start_1, FunnelSteps.Barrel3End_1,
    ];

    /// <summary>
    /// This race has two barrels and so four steps, in riding order: index 2 is the start of the
    /// second barrel.
    /// </summary>
    public static IReadOnlyList<FunnelSteps> SecondRaceSteps { get; } =
        [FunnelSteps.Barrel1Start_2, FunnelSteps.Barrel1End_2, FunnelSteps.Barrel2Start_2, FunnelSteps.Barrel2End_2];
}
