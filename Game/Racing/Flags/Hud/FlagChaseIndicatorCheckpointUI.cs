/// <summary>A checkpoint on the bar of the whole course, with its remaining flags.</summary>
sealed class FlagChaseIndicatorCheckpointUI : AFlagChaseIndicatorUI
{
    const float Size = 34;

    public required FlagChaseFlagsRemainingUI FlagsRemainingUI { get; init; }
    public required FlagChaseFlagUI Flag { get; init; }
    public required FlagCheckpoint Checkpoint { get; init; }

    public static FlagChaseIndicatorCheckpointUI Build(RectTransform bar, FlagCheckpoint checkpoint)
    {
        var counter = FlagChaseFlagsRemainingUI.Build(out var flags);
        ((RectTransform)counter.Transform).Pin = Pin.At(Align.Bottom, 0, 0, 0, -Size);
        var icon = new Box("Post", Pin.At(Align.Centre, Size, Size)) { FlagChaseFlagUI.Build(Size, out var flag), counter };
        var marker = new FlagChaseIndicatorCheckpointUI
        {
            ProgressBar = bar, Icon = (RectTransform)icon.Transform, FlagsRemainingUI = flags, Flag = flag, Checkpoint = checkpoint,
        };
        icon.Add(marker);
        return marker;
    }

    public void Setup(FlagChaseCourse course, FlagChaseRaceAgentPlayer? player)
    {
        UpdateIconPosition(course.GetCheckPointPercentageAlongCourse(Checkpoint));
        FlagsRemainingUI.Setup(Checkpoint);
        Flag.SetClaimedState(unclaimed: player?.CollectedFlags.Contains(Checkpoint) != true);
    }

    /// <summary>Checkpoints don't move.</summary>
    public override void UpdateUI(FlagChaseCourse course) { }
}
