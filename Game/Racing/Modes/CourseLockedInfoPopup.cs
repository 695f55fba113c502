/*
 * Tells the player which region or how many stars a course still needs. Launch asks the race offer
 * for both reasons and packs the result into ContextData, where null and 0 stand for a requirement
 * that is met. Fill then shows or hides the two sections independently, so one or both can appear.
 * The region section checks again what keeps the region locked and shows a row for each cause,
 * with a button that leads to the matching screen.
 */
using Quorvik.TreeFlowManager;

/// <summary>Explains what unlocks a course, with buttons that lead there.</summary>
sealed class CourseLockedInfoPopup : HxWindow<CourseLockedInfoPopup.ContextData>
{
    /// <summary>
    /// Only the two plain texts are created here. The rows need instance methods for their buttons,
    /// which a field initialiser can't refer to, so the constructor builds them.
    /// </summary>
    readonly Box m_locationName = Ui.Heading(Words.Of("location.ashgrove_ranch"), TextSize.Heading), m_location, m_chapter, m_playerLevel,
        m_closetLevel,
        m_unknown = Ui.Text(Words.Of("race.closed.unknown")), m_stars, m_locationParent;

    CourseLockedInfoPopup()
    {
        m_location = TextWithButton("race.closed.location", "signpost", OnGoToLockedLocation);
        m_chapter = TextWithButton("race.closed.chapter", "book", OnGoToStoryChapter);
        m_playerLevel = TextWithButton("race.closed.player_level", "xp-player", OnGoToPlayerLevel);
        m_closetLevel = TextWithButton("race.closed.closet_level", "xp-closet", OnGoToClosetLevel);
        m_stars = new("Stars")
        {
            Skin.Surface("well"), new Row { Padding = Gap.Base, Spacing = Gap.Base, Alignment = Align.Centre },
            Ui.Icon("star", 56), Ui.Text(Words.Of("race.closed.stars", 0, 0)),
        };
        m_locationParent = new("Location")
        {
            new Column { Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
            m_locationName, m_location, m_chapter, m_playerLevel, m_closetLevel, m_unknown,
        };
    }

    /// <summary>
    /// Set along with the row m_location, so that its button opens the region whose name the row
    /// shows. It is empty when no other region has to be unlocked first.
    /// </summary>
    string m_locationLockedRequirementID = "";

    [Scene("CourseLockedInfoPopup")]
    static void Build(Scene scene)
    {
        var popup = new CourseLockedInfoPopup();
        scene.AddPopup(popup, Ui.Popup("race.closed.title", [popup.m_locationParent, popup.m_stars],
            [Ui.MainButton(Words.Of("BUTTON_OK"), popup.Close, "OK")]));
    }

    /// <summary>The missing requirements of a course.</summary>
    /// <param name="LocationID">Null when the region is unlocked.</param>
    /// <param name="StarsRequired">0 when the player has enough.</param>
    public readonly record struct ContextData(string? LocationID, int Stars, int StarsRequired);

    /// <summary>
    /// Shows both sections at once: the region ID isn't null, and 70 required stars are more than
    /// 0.
    /// </summary>
    [Tour("CourseLockedInfoPopup", From = "BarrelRacingSelectScreen")]
    static object BehindRockfall() => new ContextData("the_grumbles", 3, 70);

    public static void Launch(IRaceOffer races, IRaceCourse course)
    {
        var race = course.Data;
        // The reasons are queried one by one, because a course can lack both its region and its
        // stars.
        bool isAway = races.IsCourseUnavailableForReason(course, RaceUnavailableReason.LocationLocked),
            needsStars = races.IsCourseUnavailableForReason(course, RaceUnavailableReason.NotEnoughStars);
        // The stars are those earned in the difficulty of this course, not a total over all
        // difficulties.
        FlowManager.Instance.ReliableTriggerWithContext("CourseLockedInfoPopup", new ContextData(isAway ? race.UnlockLocationID : null,
            races.GetStarsEarnedForDifficulty((int)race.Difficulty), needsStars ? race.StarsToUnlock : 0));
    }

    /// <summary>Opens the map with the details of the required region.</summary>
    public void OnGoToLockedLocation() => ScoutScreen.LaunchAndOpenZoneDetails(loadingScreen: true, m_locationLockedRequirementID);
    public void OnGoToPlayerLevel() => OpenScreen("PlayerLevelPopup");
    public void OnGoToClosetLevel() => OpenScreen("ClosetLevelPopup");
    public void OnGoToStoryChapter() => StoryHubScreen.Launch(StoryHubScreen.MainStoryline, withLoadingScreen: false);

    protected override Task Fill(ContextData missing)
    {
        // The empty ID is never looked up, because SetLocationLocked returns first when the region
        // isn't locked.
        SetLocationLocked(missing.LocationID != null, missing.LocationID ?? "");
        SetStarsLocked(missing.StarsRequired > 0, missing.Stars, missing.StarsRequired);
        return Task.CompletedTask;
    }

    void SetLocationLocked(bool isLocked, string locationID)
    {
        m_locationParent.Active = isLocked;
        if (!isLocked || UnlocksManager.Instance.GetLocationDef(locationID) is not { } location) return;
        TextIn(m_locationName).Key = location.LocalisationKey;
        // Another region counts as a cause only if one is named and it is still locked; otherwise
        // this stays null and hides its row.
        var needed = location.LocationReq.Length > 0 && !UnlocksManager.Instance.IsLocationUnlocked(location.LocationReq)
            ? UnlocksManager.Instance.GetLocationDef(location.LocationReq) : null;
        m_locationLockedRequirementID = needed == null ? "" : location.LocationReq;
        // The chapter comparison below includes equality, because a chapter still in progress
        // isn't finished: a region that needs chapter 3 shows the row during chapter 3 and hides
        // it from chapter 4 on.
        int chapter = GameState.Instance.StoryProgress.GetCurrentChapterNum(StoryHubScreen.MainStoryline);
        // The single | is needed, because || would stop at the first missing requirement and leave
        // the later rows unset. Levels are compared with <, so a required level of 5 is met at
        // level 5.
        bool isKnown = Show(m_location, needed != null, needed == null ? "" : Words.Of(needed.LocalisationKey))
            | Show(m_chapter, location.StoryChapter >= chapter, location.StoryChapter)
            | Show(m_playerLevel, PlayerXPManager.Instance.GetPlayerLevel() < location.PlayerLevelReq, location.PlayerLevelReq)
            | Show(m_closetLevel, ClosetXPManager.Instance.GetClosetLevel() < location.ClosetLevelReq, location.ClosetLevelReq);
        // Stands in when none of the four rows gives a cause, so that the section isn't left with
        // only a name.
        m_unknown.Active = !isKnown;
    }

    void SetStarsLocked(bool isLocked, int current, int required)
    {
        m_stars.Active = isLocked;
        if (isLocked) TextIn(m_stars).UpdateParameters(current, required);
    }

    /// <summary>
    /// Fills in the text only when the row appears, and returns the condition so that the caller
    /// can combine the rows.
    /// </summary>
    static bool Show(Box way, bool isMissing, object what)
    {
        way.Active = isMissing;
        if (isMissing) TextIn(way).UpdateParameters(what);
        return isMissing;
    }

    /// <summary>Uses ReliableTrigger, because this popup must close first.</summary>
    static void OpenScreen(string screen) => FlowManager.Instance.ReliableTrigger(screen, true, HxFlowManager.TRANSITION_LOADING_SCREEN);

    /// <summary>
    /// The text starts with an empty parameter, which Show replaces before the row becomes visible.
    /// </summary>
    static Box TextWithButton(string text, string icon, Action go) => new(text)
    {
        Skin.Surface("well"), new Row { Padding = Gap.Base, Spacing = Gap.Base, Alignment = Align.Left },
        Ui.Icon(icon, 48), Wide(Ui.Text(Words.Of(text, ""), place: Align.Left)), Ui.Button(Words.Of("race.closed.go"), go, $"Go {icon}"),
    };

    static Box Wide(Box text)
    {
        // The text takes all spare width, which pushes the button to the end of the row.
        text.Add(new LayoutElement { Flexible = new(1, -1) });
        return text;
    }

    /// <summary>
    /// The search includes the box itself, as the heading carries its own text. A box without such
    /// a text isn't allowed here.
    /// </summary>
    static LocaliseSmartText TextIn(Box box) => box.GetBelow<LocaliseSmartText>()!;
}
