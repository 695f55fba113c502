/// <summary>What a video is offered for, and the texts and numbers of its popup.</summary>
/// <param name="PopupDescStringParams">Values for the placeholders of the description.</param>
/// <param name="Chain">How many videos were watched directly before; -1 for a video that stands alone.</param>
/// <param name="TimerStart">Seconds that the player still has to wait; -1 when the video shortens nothing.</param>
/// <param name="TimerReduction">How many of these seconds the video takes away.</param>
readonly record struct IVIContextData(IVIReward Reward, object[]? PopupDescStringParams = null, string? QemDescription = null,
    int Chain = -1, int TimerStart = -1, int TimerReduction = -1)
{
    public string GetPurposeString() => Reward switch
    {
        IVIReward.GameModeEnergy => "Energy",
        IVIReward.DressUpRefresh or IVIReward.TimeTrialRefresh or IVIReward.FlagChaseRefresh or IVIReward.BarrelRacingRefresh => "Refresh",
        IVIReward.BonusRewards => "DonationMatch",
        IVIReward.DressUpCompTimerReduction or IVIReward.RehabTimeReduction => "SkipTimer",
        _ => "",
    };

    public string GetContextualInfo() => !string.IsNullOrEmpty(QemDescription) ? QemDescription : Reward switch
    {
        IVIReward.DressUpRefresh or IVIReward.DressUpCompTimerReduction => nameof(GameMode.StyleEvent),
        IVIReward.TimeTrialRefresh => nameof(GameMode.TimeTrials),
        IVIReward.FlagChaseRefresh => nameof(GameMode.FlagChase),
        IVIReward.BarrelRacingRefresh => nameof(GameMode.BarrelRacing),
        IVIReward.RehabTimeReduction => "Rehab",
        _ => "",
    };
}
