using static BarrelRacingManager;

/// <summary>The card of a barrel race.</summary>
sealed class BarrelRacingCardUI()
    : ARaceCardUI<CourseData>(new(new()), new BarrelRaceComposite(), BarrelCards.Best(), "BarrelRacingOverviewScreen")
{
    /// <summary>The size in the list of all courses.</summary>
    public const float Width = 420, Height = 440;
    /// <summary>The size of the available courses.</summary>
    public const float LargeWidth = 560, LargeHeight = 530;

    public static Box Build() => Build(Width, Height);
    public static Box BuildLarge() => Build(LargeWidth, LargeHeight);

    static Box Build(float width, float height) => new BarrelRacingCardUI { HorizontalAnchor = Anchor.AlignCenter }.Build(width, height,
        BarrelCards.Picture(width - 2 * Gap.Base, BarrelCards.Callouts()), BarrelCards.Name(), BarrelCards.Facts());

    protected override IRaceOffer Races => BarrelRacingManager.Instance;

    protected override void SendImpression(CourseData course, HxAnalytics.CountType type) =>
        BarrelRacingManager.Instance.SendImpression(course.Definition, type);

    protected override void SetCurrentRace(CourseData course) => BarrelRacingManager.Instance.SetCurrentRace(course, validate: true);
}
