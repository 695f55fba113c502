/// <summary>A checkpoint on the bar of the race.</summary>
sealed class FlagChaseCheckpointIndicatorUI : Component
{
    const float Size = 34;

    public required RectTransform Icon { get; init; }
    public required FlagChaseFlagsRemainingUI FlagsRemainingUI { get; init; }
    public FlagCheckpoint? Checkpoint { get; private set; }

    public static FlagChaseCheckpointIndicatorUI Build()
    {
        var counter = FlagChaseFlagsRemainingUI.Build(out var flags);
        ((RectTransform)counter.Transform).Pin = Pin.At(Align.Bottom, 0, 0, 0, -Size);
        var icon = new Box("Post", Pin.At(Align.Centre, Size, Size)) { Skin.Picture(Skin.Icon("flag")), counter };
        var marker = new FlagChaseCheckpointIndicatorUI { Icon = (RectTransform)icon.Transform, FlagsRemainingUI = flags };
        icon.Add(marker);
        return marker;
    }

    public void Setup(FlagCheckpoint checkpoint, float x)
    {
        Checkpoint = checkpoint;
        FlagsRemainingUI.Setup(checkpoint);
        Owner.Active = true;
        UpdatePosition(x);
    }

    public void UpdatePosition(float x) => Icon.AnchoredPosition = new(x, 0);

    public void Remove()
    {
        FlagsRemainingUI.Remove();
        Checkpoint = null;
        Owner.Active = false;
    }
}
