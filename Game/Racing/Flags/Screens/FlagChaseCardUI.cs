using Quorvik.UI;
using static FlagChaseManager;

/// <summary>The card of a course, with its picture and the player's best result.</summary>
sealed class FlagChaseCardUI : ScrollGridObject
{
    /// <summary>The size in the list of all courses, and the larger one for the available courses.</summary>
    public const float Width = 420, Height = 474, LargeWidth = 560, LargeHeight = 540;

    readonly FlagChaseComposite m_flagChaseComposite = new();
    readonly Box m_bestScoreCard = FlagCards.Best(), m_maxStarsObject, m_lockedInfoButton,
        m_notRidden = Ui.Text(Words.Of("barrels.card.not_ridden"), TextSize.Small, colour: Palette.InkSoft);
    readonly HxButton m_cardButton;
    CourseData m_courseData = new(new());

    FlagChaseCardUI()
    {
        m_cardButton = new() { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = OnPress };
        m_maxStarsObject = new("All stars", Pin.At(Align.TopRight, 76, 76, 12, 12))
        {
            new LayoutElement { LeaveOut = true }, Skin.Picture(Skin.Icon("rosette")),
        };
        m_lockedInfoButton = new("Why", Pin.At(Align.TopRight, 60, 60, -Gap.Tight, -Gap.Tight))
        {
            new LayoutElement { LeaveOut = true }, Ui.IconButton("lock", OpenLockedInfo, "Why closed"),
        };
    }

    public static Box Build() => Build(Width, Height);
    public static Box BuildLarge() => Build(LargeWidth, LargeHeight);

    static Box Build(float width, float height)
    {
        var card = new FlagChaseCardUI { HorizontalAnchor = Anchor.AlignCenter };
        return new("Course card", Pin.At(Align.Centre, width, height))
        {
            card, card.m_flagChaseComposite, card.m_cardButton,
            new Column { Padding = new(Gap.Base, Gap.Tight, Gap.Base, Gap.Base), Spacing = Gap.Hair, Alignment = Align.Top },
            FlagCards.Picture(width - 2 * Gap.Base, FlagCards.Callouts(), FlagCards.StoryMark()), FlagCards.Name(), FlagCards.Facts(),
            card.m_bestScoreCard, card.m_notRidden, card.m_maxStarsObject, card.m_lockedInfoButton,
        };
    }

    public void Initialise(CourseData courseData)
    {
        m_courseData = courseData;
        var races = FlagChaseManager.Instance;
        bool isRidden = courseData.Race.Best() != null;
        (m_bestScoreCard.Active, m_notRidden.Active) = (isRidden, !isRidden);
        m_maxStarsObject.Active = BestStarIncrements(courseData.Race) >= FlagChaseManager.MAX_STAR_INCREMENTS;
        m_flagChaseComposite.Show(courseData);
        if (!NPCChallengerManager.Instance.HasCurrentChallenge) races.SendImpression(courseData, HxAnalytics.CountType.Impression);
        bool isOpen = races.IsCourseAvailable(courseData, out var reason);
        // A course for members can be opened by everybody, because its screen advertises the membership.
        m_cardButton.Interactable = isOpen || reason == FlagChaseUnavailableReason.SubscriberLocked;
        m_lockedInfoButton.Active = races.IsFlagChaseFTUECompleted()
            && !races.IsCourseUnavailableForReason(courseData, FlagChaseUnavailableReason.RankTooLow)
            && reason is FlagChaseUnavailableReason.LocationLocked or FlagChaseUnavailableReason.NotEnoughStars;
    }

    public void OnPress()
    {
        FlagChaseManager.Instance.SendImpression(m_courseData, HxAnalytics.CountType.Click);
        FlagChaseManager.Instance.SetCurrentRace(m_courseData, validate: true);
        Quorvik.TreeFlowManager.FlowManager.Instance.Trigger("FlagChaseOverviewScreen");
    }

    public void OpenLockedInfo() => CourseLockedInfoPopup.Launch(m_courseData);
}
