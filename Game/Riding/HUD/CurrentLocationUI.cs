using Quorvik.UI;

/// <summary>Shows the name of the region that the player enters.</summary>
sealed class CurrentLocationUI : Component
{
    string? m_currentLocation;

    public required SceneObject LocationNameUI { get; init; }
    public required LocaliseSmartText LocationText { get; init; }
    /// <summary>The animation for a new name.</summary>
    public required TweenAnimator Arrival { get; init; }

    public static Box Build() => new("Location")
    {
        new Column { Alignment = Align.TopLeft },
        new Box("Name")
        {
            Skin.Surface("chip"),
            new LayoutElement { Min = new(-1, 52) },
            new Row { Padding = new(Gap.Base, 0), Spacing = Gap.Tight, Alignment = Align.Left },
            new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn() }.As(out var arrival),
            new Box("Pin", Pin.At(Align.Centre, 28, 28)) { Skin.Picture(Skin.LineIcon("pin"), Palette.BrassLight) },
            Ui.Label(Words.Of("location.ashgrove_ranch"), colour: Palette.Cream).As(out var label),
        }.As(out var name),
        new CurrentLocationUI { LocationNameUI = name, LocationText = label.Get<LocaliseSmartText>()!, Arrival = arrival },
    };

    protected override void OnCreate()
    {
        PlayerGameHorseController.OnPlayerZoneChanged += OnPlayerZoneChanged;
        Refresh();
    }

    void OnPlayerZoneChanged(ZoneId zone) => Refresh();

    void Refresh()
    {
        string? id = PlayerUtils.GetCurrentLocationID();
        var location = string.IsNullOrEmpty(id) ? null : BalancingManager.Get<LocationDefTable>().Get(id);
        LocationNameUI.Active = location != null;
        if (location == null || id == m_currentLocation) return;
        m_currentLocation = id;
        LocationText.Key = location.LocalisationKey;
        Arrival.Play();
    }
}
