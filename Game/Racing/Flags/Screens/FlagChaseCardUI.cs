using static FlagChaseManager;

/// <summary>The card of a flag chase.</summary>
sealed class FlagChaseCardUI()
    : ARaceCardUI<CourseData>(new(new()), new FlagChaseComposite(), FlagCards.Best(), "FlagChaseOverviewScreen")
{
    /// <summary>The size in the list of all courses.</summary>
    public const float Width = 420, Height = 474;
    /// <summary>The size of the available courses.</summary>
    public const float LargeWidth = 560, LargeHeight = 540;

    public static Box Build() => Build(Width, Height);
    public static Box BuildLarge() => Build(LargeWidth, LargeHeight);

    static Box Build(float width, float height) => new FlagChaseCardUI { HorizontalAnchor = Anchor.AlignCenter }.Build(width, height,
        FlagCards.Picture(width - 2 * Gap.Base, FlagCards.Callouts(), FlagCards.StoryMark()), FlagCards.Name(), FlagCards.Facts());

    protected override IRaceOffer Races => FlagChaseManager.Instance;

    protected override void SendImpression(CourseData course, HxAnalytics.CountType type) =>
        FlagChaseManager.Instance.SendImpression(course, type);

    protected override void SetCurrentRace(CourseData course) => FlagChaseManager.Instance.SetCurrentRace(course, validate: true);
}
