/// <summary>What a video can bring.</summary>
enum IVIReward
{
    Undefined, GameModeEnergy, DressUpRefresh, TimeTrialRefresh, FlagChaseRefresh, BarrelRacingRefresh, BonusRewards,
    DressUpCompTimerReduction, RehabTimeReduction,
}
