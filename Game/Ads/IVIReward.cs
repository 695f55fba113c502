/// <summary>The kinds of reward that a video can give.</summary>
enum IVIReward
{
    Undefined, GameModeEnergy, DressUpRefresh, TimeTrialRefresh, FlagChaseRefresh, BarrelRacingRefresh, BonusRewards,
    DressUpCompTimerReduction, RehabTimeReduction,
}
