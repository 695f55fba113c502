using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The screen with the available competitions and the submitted entries.</summary>
sealed class DressUpCompSelectScreen : HxWindow
{
    readonly List<string> m_sentQemImpressionCompIDs = [];
    readonly DressUpCompSelectCurrentCompsUI m_currentCompsUI;
    readonly DressUpCompSelectSubmittedCompsUI m_submittedCompsUI;
    readonly HxToggle m_currentCompsToggle, m_submittedCompsToggle;
    ScreenMode m_screenMode;

    DressUpCompSelectScreen()
    {
        var group = new SuperToggleGroup();
        Current = DressUpCompSelectCurrentCompsUI.Build(out var timer, out m_currentCompsUI);
        Submitted = DressUpCompSelectSubmittedCompsUI.Build(out m_submittedCompsUI);
        Tabs = new("Tabs")
        {
            new Row { Padding = new(Gap.Base, 0), Spacing = Gap.Hair, Alignment = Align.BottomLeft }, group, new PadTabs(),
            Tab("Shows", "dress_up.select.current", group, CurrentCompsToggleOnClick, out m_currentCompsToggle),
            Tab("Entries", "dress_up.select.submitted", group, SubmittedCompsToggleOnClick, out m_submittedCompsToggle),
            new Box("Between") { new LayoutElement { Flexible = new(1, -1) } },
            new Box("Ways")
            {
                new Row { Spacing = Gap.Hair, Alignment = Align.Bottom }, timer,
                Ui.IconButton("info", () => Trigger("DressUpCompInfoPopup"), "About the score"),
            },
        };
    }

    /// <summary>The tab that is shown first: available competitions or submitted entries.</summary>
    public enum ScreenMode { None, CurrentComps, SubmittedComps }

    public readonly record struct ContextData(ScreenMode EnterScreenMode);

    Box Tabs { get; }
    Box Current { get; }
    Box Submitted { get; }

    public static void Launch(ScreenMode enterScreenMode, bool loadingScreen) => FlowManager.Instance.ReliableTriggerWithContext(
        "DressUpCompSelectScreen", new ContextData(enterScreenMode), loadingScreen,
        loadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);

    [Scene("DressUpCompSelectScreen")]
    static void Build(Scene scene)
    {
        var screen = new DressUpCompSelectScreen { MenuFrameState = RaceFrame.AroundChoice };
        scene.AddPage(screen, "dress_up.title", Ui.Page(
        [
            new Box("Board")
            {
                new LayoutElement { Flexible = new(1, 1) }, new Column { Alignment = Align.Top, Expands = Axis.Width },
                screen.Tabs,
                new Box("Sheet")
                {
                    Skin.Surface("well"), new LayoutElement { Flexible = new(1, 1) },
                    new Column { Padding = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width }, screen.Current, screen.Submitted,
                },
            },
        ]));
    }

    public void CurrentCompsToggleOnClick() => SetScreenMode(ScreenMode.CurrentComps);
    public void SubmittedCompsToggleOnClick() => SetScreenMode(ScreenMode.SubmittedComps);

    /// <summary>Selects an entry with a result, otherwise the first card.</summary>
    protected override SceneObject? FirstSelected =>
        Ui.FirstChoice(m_screenMode == ScreenMode.SubmittedComps ? m_submittedCompsUI.Owner : m_currentCompsUI.Owner);

    protected override async Task OnShow(FlowContext context)
    {
        WhileShown(() => DressUpCompManager.Instance.OnCurrentCompsChanged += OnCurrentCompsChanged,
            () => { if (DressUpCompManager.Exists) DressUpCompManager.Instance.OnCurrentCompsChanged -= OnCurrentCompsChanged; });
        SetScreenMode(ChooseMode(context));
        ShowRing.Prepare().Forget();
        await base.OnShow(context);
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        SendQemImpressionEvents();
        await base.OnGainFocus(context);
    }

    ScreenMode ChooseMode(FlowContext context)
    {
        if (!HxTutorialManager.Instance.IsTutorialCompleted(Lessons.LastOfDressUp)) return ScreenMode.CurrentComps;
        var asked = context.UserDataCanCast<ContextData>() ? context.GetUserData<ContextData>().EnterScreenMode
            : PreviousWindow == "WatchIVIPopup" ? m_screenMode : ScreenMode.None;
        if (asked != ScreenMode.None) return asked;
        return DressUpCompManager.Instance.AnySubmittedCompsReadyToCollect() ? ScreenMode.SubmittedComps : ScreenMode.CurrentComps;
    }

    void SetScreenMode(ScreenMode mode)
    {
        if (mode != m_screenMode)
        {
            m_screenMode = mode;
            m_currentCompsUI.Owner.Active = mode == ScreenMode.CurrentComps;
            m_currentCompsUI.Timer.Active = mode == ScreenMode.CurrentComps;
            m_submittedCompsUI.Owner.Active = mode == ScreenMode.SubmittedComps;
            m_currentCompsToggle.SetIsOnWithoutNotify(mode == ScreenMode.CurrentComps);
            m_submittedCompsToggle.SetIsOnWithoutNotify(mode == ScreenMode.SubmittedComps);
        }
        SendQemImpressionEvents();
    }

    void OnCurrentCompsChanged(bool allCompsRefreshed)
    {
        if (allCompsRefreshed) m_sentQemImpressionCompIDs.Clear();
        m_currentCompsUI.Refresh();
        SendQemImpressionEvents();
    }

    /// <summary>Each competition is reported only once.</summary>
    void SendQemImpressionEvents()
    {
        if (m_screenMode != ScreenMode.CurrentComps || !m_currentCompsUI.Owner.IsActive) return;
        foreach (var comp in m_currentCompsUI.GetCurrentCompDefs())
        {
            if (m_sentQemImpressionCompIDs.Contains(comp.CompDef.ID)) continue;
            HxAnalytics.CTAEvent.FeatureConsumption.DressUp(comp.CompDef.ID, HxAnalytics.CountType.Impression);
            m_sentQemImpressionCompIDs.Add(comp.CompDef.ID);
        }
    }

    static Box Tab(string name, string text, SuperToggleGroup group, Action chosen, out HxToggle toggle)
    {
        var tab = Ui.Toggle(Words.Of(text), false, isOn => { if (isOn) chosen(); }, group, ButtonLook.Tab);
        tab.Taught($"Shows.{name}").Name = name;
        toggle = tab.Get<HxToggle>()!;
        return tab;
    }
}
