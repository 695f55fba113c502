/// <summary>An opponent on the bar of the race.</summary>
sealed class FlagChaseRacerIndicatorUI : Component
{
    const float Size = 30;

    public required RectTransform Icon { get; init; }
    public AFlagChaseRaceAgent? RaceAgent { get; private set; }

    public static FlagChaseRacerIndicatorUI Build()
    {
        var icon = new Box("Rival", Pin.At(Align.Centre, Size, Size)) { Skin.Picture(Skin.LineIcon("horse-head"), Palette.Cream) };
        var marker = new FlagChaseRacerIndicatorUI { Icon = (RectTransform)icon.Transform };
        icon.Add(marker);
        return marker;
    }

    public void Setup(AFlagChaseRaceAgent raceAgent, float x)
    {
        RaceAgent = raceAgent;
        Owner.Active = true;
        UpdatePosition(x);
    }

    public void UpdatePosition(float x) => Icon.AnchoredPosition = new(x, 0);

    public void Remove()
    {
        RaceAgent = null;
        Owner.Active = false;
    }
}
