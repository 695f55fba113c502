using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>How many rosettes the event of the week has brought, how many it asks for, and what a horse would add to them.</summary>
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

    /// <summary>Takes the colours of the same kind of race.</summary>
    public CommunityBonusColorSwitcher? Colours { get; set; }

    /// <param name="ink">Cream where the card stands on a plate.</param>
    public static Box Build(out CommunityBonusPointsCard card, Colour? ink = null)
    {
        bool isOnPaper = ink == null;
        var timer = new Box("Time left") { new Row { Alignment = Align.Right }, Ui.Label("", TextSize.Small, colour: ink) };
        var points = Ui.Label("0", TextSize.Heading, colour: ink);
        var predicted = Ui.Label("", TextSize.Heading, colour: isOnPaper ? Palette.Good : Palette.MossLight);
        var required = Ui.Text(Words.Of("event.points.required", "130"), TextSize.Small, colour: ink ?? Palette.InkSoft);
        // Below the bar lies another one, so that what is to come stands out before it.
        var bar = Ui.Progress(0, out var expected, "brass", isOnPaper ? "track" : "groove");
        bar.Add(new LayoutElement { Preferred = new(-1, BarHeight), Min = new(180, BarHeight) });
        bar.Add(new Box("Won")
        {
            Skin.Surface("bar", "good"), new ImageSlicedFilled().As(out var won), new LerpingProgressBarUI(won).As(out var glide),
            new MirrorForRtl(),
        });
        card = new(timer, points, predicted, required, glide, expected);
        return new("Points")
        {
            card, new Column { Spacing = Gap.Hair, Alignment = Align.Top, Expands = Axis.Width },
            new Box("Figures")
            {
                new Row { Spacing = Gap.Tight, Alignment = Align.Left }, Rosette(), points, predicted, required,
                new Box("Room") { new LayoutElement { Flexible = new(1, -1) } }, timer,
            },
            bar,
        };
    }

    /// <param name="tagListDef">What the chosen course asks the horse to wear; null for none, and then nothing is foretold.</param>
    /// <param name="targetHorse">The one that is to ride it, as she is dressed.</param>
    public void Show(GameMode gameMode, TagListDef? tagListDef, PlayerHorseModel? targetHorse)
    {
        (m_gameMode, m_tagListDef, m_horse) = (gameMode, tagListDef, targetHorse);
        TimerManager.Instance.UnregisterTimer(this);
        TimerManager.Instance.RegisterTimer(this, RefreshTimerRelatedUI);
        RefreshTimerRelatedUI();
        UpdatePointCounter();
        Colours?.Show(gameMode);
        // The event of the lessons has no end.
        m_timerObject.Active = gameMode != GameMode.FlagChase || FlagChaseManager.Instance.IsFlagChaseFTUECompleted();
    }

    /// <summary>The clock stands still.</summary>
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
        // Whoever has them all earns no more.
        int predicted = m_tagListDef == null || collected >= required ? 0
            : NPCCommunityManager.CalculateCommunityPointsEarned(m_tagListDef.TagIDs, m_horse);
        m_predictivePoints.Owner.Active = predicted > 0;
        if (predicted > 0) m_predictivePoints.Text = $"(+{Number(predicted)})";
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
