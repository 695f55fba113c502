using Quorvik.UI;

/// <summary>The card of a course, with its picture and the player's best result.</summary>
sealed class BarrelRacingCardUI : ScrollGridObject
{
    /// <summary>The size in the list of all courses, and the larger one for the available courses.</summary>
    public const float Width = 420, Height = 440, LargeWidth = 560, LargeHeight = 520;

    readonly BarrelRaceComposite m_barrelRaceComposite = new();
    readonly Box m_bestScoreCard = BarrelCards.Best(), m_maxStarsObject, m_lockedInfoButton,
        m_notRidden = Ui.Text(Words.Of("barrels.card.not_ridden"), TextSize.Small, colour: Palette.InkSoft);
    readonly HxButton m_cardButton;
    BarrelRacingManager.CourseData m_courseData = new(new());

    BarrelRacingCardUI()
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
        var card = new BarrelRacingCardUI { HorizontalAnchor = Anchor.AlignCenter };
        return new("Course card", Pin.At(Align.Centre, width, height))
        {
            card, card.m_barrelRaceComposite, card.m_cardButton,
            new Column { Padding = new(Gap.Base, Gap.Tight, Gap.Base, Gap.Base), Spacing = Gap.Hair, Alignment = Align.Top },
            BarrelCards.Picture(width - 2 * Gap.Base, BarrelCards.Callouts()), BarrelCards.Name(), BarrelCards.Facts(),
            card.m_bestScoreCard, card.m_notRidden, card.m_maxStarsObject, card.m_lockedInfoButton,
        };
    }

    public void Initialise(BarrelRacingManager.CourseData courseData)
    {
        m_courseData = courseData;
        var races = BarrelRacingManager.Instance;
        var course = courseData.Definition;
        bool isRidden = course.Best() != null;
        (m_bestScoreCard.Active, m_notRidden.Active) = (isRidden, !isRidden);
        m_maxStarsObject.Active = BarrelRacingManager.BestStarIncrements(course) >= BarrelRacingManager.MAX_STAR_INCREMENTS;
        if (!NPCChallengerManager.Instance.HasCurrentChallenge) races.SendImpression(course, HxAnalytics.CountType.Impression);
        bool isOpen = races.IsCourseAvailable(course, out var reason);
        // A course for members can be opened by everybody, because its screen advertises the membership.
        m_cardButton.Interactable = isOpen || reason == BarrelRacingManager.BarrelRaceUnavailableReason.SubscriberLocked;
        m_lockedInfoButton.Active = races.IsBarrelRacingFTUECompleted()
            && !races.IsCourseUnavailableForReason(course, BarrelRacingManager.BarrelRaceUnavailableReason.RankTooLow)
            && reason is BarrelRacingManager.BarrelRaceUnavailableReason.LocationLocked
                or BarrelRacingManager.BarrelRaceUnavailableReason.NotEnoughStars;
        m_barrelRaceComposite.Show(courseData);
    }

    public void OnPress()
    {
        BarrelRacingManager.Instance.SendImpression(m_courseData.Definition, HxAnalytics.CountType.Click);
        BarrelRacingManager.Instance.SetCurrentRace(m_courseData, validate: true);
        Quorvik.TreeFlowManager.FlowManager.Instance.Trigger("BarrelRacingOverviewScreen");
    }

    public void OpenLockedInfo() => CourseLockedInfoPopup.Launch(m_courseData);
}
