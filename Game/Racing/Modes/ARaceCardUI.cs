using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The card of a course, with its picture and the player's best result.</summary>
/// <param name="none">An empty course, until Initialise is called.</param>
/// <param name="composite">Passes the course to all views on the card.</param>
/// <param name="best">Shows the best result.</param>
/// <param name="overviewScreen">The screen that a press opens.</param>
abstract class ARaceCardUI<TCourse>(TCourse none, AInformationComposite<TCourse> composite, Box best, string overviewScreen)
    : ScrollGridObject where TCourse : class, IRaceCourse
{
    readonly Box m_notRidden = Ui.Text(Words.Of("barrels.card.not_ridden"), TextSize.Small, colour: Palette.InkSoft),
        m_maxStarsObject = new("All stars", Pin.At(Align.TopRight, 76, 76, 12, 12))
        {
            new LayoutElement { LeaveOut = true }, Skin.Picture(Skin.Icon("rosette")),
        },
        m_lockedInfoButton = new("Why", Pin.At(Align.TopRight, 60, 60, -Gap.Tight, -Gap.Tight))
        {
            new LayoutElement { LeaveOut = true },
        };
    readonly HxButton m_cardButton = new() { Config = ButtonLook.Config, Type = ButtonLook.Card };
    TCourse m_courseData = none;

    public void Initialise(TCourse courseData)
    {
        (m_courseData, Owner.Name) = (courseData, $"Course card {courseData.Data.ID}");
        var bestRun = courseData.Best;
        (best.Active, m_notRidden.Active) = (bestRun != null, bestRun == null);
        m_maxStarsObject.Active = bestRun?.StarIncrements >= IRaceOffer.MAX_STAR_INCREMENTS;
        composite.Show(courseData);
        if (!NPCChallengerManager.Instance.HasCurrentChallenge) SendImpression(courseData, HxAnalytics.CountType.Impression);
        (m_cardButton.Interactable, m_lockedInfoButton.Active) = CheckLocks(courseData);
    }

    public void OnPress()
    {
        SendImpression(m_courseData, HxAnalytics.CountType.Click);
        SetCurrentRace(m_courseData);
        FlowManager.Instance.Trigger(overviewScreen);
    }

    public void OpenLockedInfo() => CourseLockedInfoPopup.Launch(Races, m_courseData);

    protected Box Build(float width, float height, Box picture, Box name, Box facts)
    {
        m_cardButton.Clicked = OnPress;
        m_lockedInfoButton.Add(Ui.IconButton("lock", OpenLockedInfo, "Why closed"));
        return new("Course card", Pin.At(Align.Centre, width, height))
        {
            this, composite, m_cardButton,
            new Column { Padding = new(Gap.Base, Gap.Tight, Gap.Base, Gap.Base), Spacing = Gap.Hair, Alignment = Align.Top },
            picture, name, facts, best, m_notRidden, m_maxStarsObject, m_lockedInfoButton,
        };
    }

    protected abstract IRaceOffer Races { get; }
    protected abstract void SendImpression(TCourse course, HxAnalytics.CountType type);
    protected abstract void SetCurrentRace(TCourse course);

    /// <summary>
    /// Returns whether the card can be pressed, and whether a button explains what unlocks the course. Any player can open a course for
    /// members, because its screen advertises the membership.
    /// </summary>
    (bool CanOpen, bool CanExplain) CheckLocks(TCourse course)
    {
        bool isOpen = Races.IsCourseAvailable(course, out var reason);
        bool isTooHard = Races.IsCourseUnavailableForReason(course, RaceUnavailableReason.RankTooLow);
        return (isOpen || reason == RaceUnavailableReason.SubscriberLocked,
            !isTooHard && reason is RaceUnavailableReason.LocationLocked or RaceUnavailableReason.NotEnoughStars);
    }
}
