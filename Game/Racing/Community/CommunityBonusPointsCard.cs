using Quorvik.Localisation;
using Quorvik.UI;
using Quorvik.UI.Timers;

/// <summary>Shows the points of the weekly event: the current and the required number, and how many a horse would earn.</summary>
sealed class CommunityBonusPointsCard : Component
{
    const float BarHeight = 20;

    readonly ASmartText m_remainingTime, m_currentPoints, m_predictivePoints;
    readonly LocaliseSmartText m_requiredPoints;
    readonly LerpingProgressBarUI m_pointsProgressBar;
    readonly ImageSlicedFilled m_predictivePointsProgressBar;
    readonly SceneObject m_timerObject;
    PlayerHorseModel? m_horse;
    GameMode m_gameMode;
    TagListDef? m_tagListDef;

    CommunityBonusPointsCard(Box timer, Box points, Box predicted, Box required, LerpingProgressBarUI bar, ImageSlicedFilled predictedBar)
    {
        (m_timerObject, m_remainingTime) = (timer, timer.GetBelow<ASmartText>()!);
        (m_currentPoints, m_predictivePoints) = (points.Get<ASmartText>()!, predicted.Get<ASmartText>()!);
        (m_requiredPoints, m_pointsProgressBar, m_predictivePointsProgressBar) = (required.Get<LocaliseSmartText>()!, bar, predictedBar);
    }

    /// <summary>An additional element that is switched to the same game mode.</summary>
    public CommunityBonusColorSwitcher? Colours { get; set; }

    /// <param name="ink">The colour of the text; cream on dark backgrounds.</param>
    /// <param name="isNarrow">Puts the remaining time below the bar, because it doesn't fit beside the points.</param>
    public static Box Build(out CommunityBonusPointsCard card, Colour? ink = null, bool isNarrow = false)
    {
        bool isOnPaper = ink == null;
        var timer = new Box("Time left")
        {
            new Row { Alignment = isNarrow ? Align.Centre : Align.Right }, Ui.Label("", TextSize.Small, colour: ink),
        };
        var points = Ui.Label("0", TextSize.Heading, colour: ink);
        var predicted = Ui.Label("", TextSize.Heading, colour: isOnPaper ? Palette.Good : Palette.MossLight);
        var required = Ui.Text(Words.Of("event.points.required", "130"), TextSize.Small, colour: ink ?? Palette.InkSoft);
        // The expected points are drawn as a second bar behind the current ones.
        var bar = Ui.Progress(0, out var expected, "brass", isOnPaper ? "track" : "groove");
        bar.Add(new LayoutElement { Preferred = new(-1, BarHeight), Min = new(180, BarHeight) });
        bar.Add(new Box("Won")
        {
            Skin.Surface("bar", "good"), new ImageSlicedFilled().As(out var won), new LerpingProgressBarUI(won).As(out var glide),
            new MirrorForRtl(),
        });
        card = new(timer, points, predicted, required, glide, expected);
        var figures = new Box("Figures")
        {
            new Row { Spacing = Gap.Tight, Alignment = isNarrow ? Align.Centre : Align.Left }, Rosette(), points, predicted, required,
        };
        if (!isNarrow)
        {
            figures.Add(new Box("Room") { new LayoutElement { Flexible = new(1, -1) } });
            figures.Add(timer);
        }
        return new("Points")
        {
            card, new Column { Spacing = Gap.Hair, Alignment = Align.Top, Expands = Axis.Width }, figures, bar, isNarrow ? timer : null,
        };
    }

    /// <param name="tagListDef">The tags of the selected course; null when there are none, and then no points are predicted.</param>
    /// <param name="targetHorse">The horse for the race, with its tack.</param>
    public void Show(GameMode gameMode, TagListDef? tagListDef, PlayerHorseModel? targetHorse)
    {
        (m_gameMode, m_tagListDef, m_horse) = (gameMode, tagListDef, targetHorse);
        TimerManager.Instance.UnregisterTimer(this);
        TimerManager.Instance.RegisterTimer(this, RefreshTimerRelatedUI);
        RefreshTimerRelatedUI();
        UpdatePointCounter();
        Colours?.Show(gameMode);
        // The event of the tutorials has no end time.
        m_timerObject.Active = gameMode != GameMode.FlagChase || FlagChaseManager.Instance.IsFlagChaseFTUECompleted();
    }

    /// <summary>Stops the timer.</summary>
    public void Hide()
    {
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
    }

    protected override void OnEnable() => NPCCommunityManager.Instance.OnEventChanged += UpdatePointCounter;

    protected override void OnDisable()
    {
        if (NPCCommunityManager.Exists) NPCCommunityManager.Instance.OnEventChanged -= UpdatePointCounter;
    }

    protected override void OnDestroy() => Hide();

    bool RefreshTimerRelatedUI()
    {
        if (!HxTimeKeeper.Exists || !NPCCommunityManager.Exists) return false;
        long left = (long)NPCCommunityManager.Instance.GetTimeTillEventExpires().TotalSeconds;
        if (left > 0) m_remainingTime.Text = Utils.GetTimeString(left, isRunningTimer: true, includeTimerIcon: true);
        return true;
    }

    void UpdatePointCounter()
    {
        if (NPCCommunityManager.Instance.GetStyleEvent(m_gameMode) is not { } community) return;
        int collected = NPCCommunityManager.Instance.GetCurrentPoints(m_gameMode), required = Math.Max(1, community.RequiredPoints);
        m_currentPoints.Text = Number(collected);
        m_requiredPoints.UpdateParameters(Number(required));
        m_pointsProgressBar.SnapToProgress((float)collected / required);
        // No more points can be earned when the goal is reached.
        int predicted = m_tagListDef == null || collected >= required ? 0
            : NPCCommunityManager.CalculateCommunityPointsEarned(m_tagListDef.TagIDs, m_horse);
        m_predictivePoints.Owner.Active = predicted > 0;
        if (predicted > 0) m_predictivePoints.Text = $"{Words.SignMark}(+{Number(predicted)})";
        m_predictivePointsProgressBar.FillAmount = Math.Min(1, (float)(collected + predicted) / required);
    }

    static Box Rosette()
    {
        var icon = Ui.Icon("rosette", 40);
        icon.Add(new LayoutElement { Min = new(40, 40) });
        return icon;
    }

    static string Number(int number) => number.ToString("N0", LocalisationManager.Instance.CultureInfo);
}
