/// <summary>A rider on the bar of the whole course.</summary>
sealed class FlagChaseIndicatorRiderUI : AFlagChaseIndicatorUI
{
    const float Size = 30, PlayersSize = 46;

    public required AFlagChaseRaceAgent RaceAgent { get; init; }

    public static FlagChaseIndicatorRiderUI Build(RectTransform bar, AFlagChaseRaceAgent rider)
    {
        bool isPlayer = rider is FlagChaseRaceAgentPlayer;
        float size = isPlayer ? PlayersSize : Size;
        var icon = new Box(isPlayer ? "You" : "Rival", Pin.At(Align.Centre, size, size))
        {
            isPlayer ? Skin.Picture(Skin.Icon("horse-head")) : Skin.Picture(Skin.LineIcon("horse-head"), Palette.InkSoft),
        };
        var marker = new FlagChaseIndicatorRiderUI { ProgressBar = bar, Icon = (RectTransform)icon.Transform, RaceAgent = rider };
        icon.Add(marker);
        return marker;
    }

    public override void UpdateUI(FlagChaseCourse course)
    {
        if (RaceAgent.Eliminated) Owner.Active = false;
        else UpdateIconPosition(RaceAgent.CoursePercentageCompletedCached);
    }
}
