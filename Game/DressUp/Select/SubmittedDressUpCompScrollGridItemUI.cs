using Quorvik.TreeFlowManager;
using Quorvik.UI;
using Quorvik.UI.Timers;

/// <summary>The card of a submitted entry, with its remaining waiting time or a note that the result is ready.</summary>
sealed class SubmittedDressUpCompScrollGridItemUI : ScrollGridObject
{
    readonly DressUpSubmittedCompComposite m_submittedCompComposite = new();
    readonly DressUpCompDefComposite m_compDefComposite = new();
    readonly Box m_collectRewardsUI, m_timerUI, m_iviButton, m_challengerBadge = DressUpCards.Badge("trophy", "dress_up.select.challenge");
    readonly LocaliseSmartText m_timerText;
    readonly LerpingProgressBarUI m_timerBar;
    int m_submittedCompIndex = -1;
    DressUpCompsModel.SubmittedDressUpComp? m_submittedComp;
    DressUpCompDef? m_compDef;

    SubmittedDressUpCompScrollGridItemUI()
    {
        HorizontalAnchor = Anchor.AlignCenter;
        var time = Ui.Text(Words.Of("dress_up.select.waiting", ""), TextSize.Small);
        m_timerText = time.Get<LocaliseSmartText>()!;
        var bar = Ui.Progress(out m_timerBar, "brass");
        bar.Get<LayoutElement>()!.Preferred = new(300, 16);
        m_iviButton = IVIButtonController.Offer(
            Ui.Button(Words.Of("dress_up.select.sooner"), ShowTimeReductionIVIOnClick, "Sooner", "clock"));
        m_timerUI = new("Waits") { new Column { Spacing = Gap.Tight, Alignment = Align.Top }, time, bar, m_iviButton };
        m_collectRewardsUI = new("Ready")
        {
            new Column { Spacing = Gap.Tight, Alignment = Align.Top }, Ui.Text(Words.Of("dress_up.select.ready"), TextSize.Small),
            Ui.MainButton(Words.Of("dress_up.select.collect"), CollectRewardsOnClick, "Collect", "rosette").Taught("Shows.Collect"),
        };
    }

    public static SceneObject BuildHorse() => Build();
    public static SceneObject BuildRider() => Build();
    public static SceneObject BuildPair() => Build();

    static SceneObject Build()
    {
        var card = new SubmittedDressUpCompScrollGridItemUI();
        var poster = DressUpCards.Poster();
        var trim = DressUpCards.Trim();
        return new Box("Entry", Pin.At(Align.Centre, DressUpCards.Width, DressUpCards.Height))
        {
            card, new HxTutorialTarget("Shows.Entry") { IsArrayElement = true }, card.m_compDefComposite,
            card.m_submittedCompComposite, Skin.Surface("card"),
            DressUpCards.Paper(poster, card.m_challengerBadge), new DressUpCompCardSubmittedPosterUI(poster), trim,
            new DressUpCompSubscriberSwapperUI { SubscriberObjects = [trim] },
            DressUpCards.Words(card.m_timerUI, card.m_collectRewardsUI),
        };
    }

    public void Init(DressUpCompsModel.SubmittedDressUpComp submittedComp, int submittedCompIndex)
    {
        bool isOther = submittedComp != m_submittedComp;
        (m_submittedComp, m_submittedCompIndex) = (submittedComp, submittedCompIndex);
        Owner.Name = $"Entry {submittedComp.CompID}";
        m_submittedCompComposite.Show(submittedComp);
        m_compDef = BalancingManager.Get<DressUpCompDefTable>().Get(submittedComp.CompID);
        if (m_compDef == null)
        {
            ShowCollectUI();
            return;
        }
        m_compDefComposite.Show(m_compDef);
        TimerManager.Instance.UnregisterTimer(this);
        if (DressUpCompManager.Instance.IsCompReadyToCollect(submittedCompIndex)) ShowCollectUI();
        else
        {
            (m_timerUI.Active, m_collectRewardsUI.Active) = (true, false);
            m_iviButton.Active = HxTutorialManager.Instance.IsFTUEComplete();
            RefreshTimerRelatedUI(isOther);
            TimerManager.Instance.RegisterTimer(this, () => RefreshTimerRelatedUI(forceReset: false));
        }
        m_challengerBadge.Active = submittedComp.ChallengeStarTarget > 0;
    }

    public void ShowCollectUI() => (m_collectRewardsUI.Active, m_timerUI.Active) = (true, false);

    public void CollectRewardsOnClick()
    {
        // In the first hour, the result may already be opening by itself.
        if (m_compDef != null && !FlowManager.Instance.IsTransitioning)
            DressUpCompResultsScreen.Launch(m_submittedCompIndex, m_submittedComp!, m_compDef);
    }

    public void ShowTimeReductionIVIOnClick()
    {
        if (m_compDef != null) DressUpCompManager.Instance.ShowTimeReductionIVI(m_submittedCompIndex);
    }

    protected override void OnDisable()
    {
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
    }

    bool RefreshTimerRelatedUI(bool forceReset)
    {
        if (!HxTimeKeeper.Exists || !DressUpCompManager.Exists) return false;
        long remaining = DressUpCompManager.Instance.GetSubmittedCompCollectionTimeRemaining(m_submittedCompIndex);
        if (remaining <= 0)
        {
            ShowCollectUI();
            return false;
        }
        m_timerText.UpdateParameters(Utils.GetTimeString(remaining, isRunningTimer: true, includeTimerIcon: false));
        float total = DressUpCompManager.Instance.GetSubmittedCompOriginalLengthSeconds(m_submittedCompIndex);
        if (forceReset) m_timerBar.SnapToProgress((total - remaining) / total);
        else m_timerBar.SetProgress(total - remaining, total);
        return true;
    }
}
