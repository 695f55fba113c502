using Quorvik.UI;

/// <summary>A day of a login calendar with its reward; a stamp is animated when it is claimed.</summary>
sealed class DailyLogInCalendarCard : Component
{
    const float Width = 152, Height = 238, StampSize = 122;

    readonly RewardItemListComposite m_rewardItemListComposite = new();
    readonly SceneObject m_uncollectedState;
    readonly TweenAnimator m_collectableState = new()
    {
        AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, AfterEntrySequence = Moves.Pulse(), Looping = true, LoopType = LoopKind.Yoyo,
    };
    /// <summary>Only enabled for the day's own stamp, because the animation begins invisible.</summary>
    readonly TweenAnimator m_collectedState = new()
    {
        Enabled = false, AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Moves.Land(),
    };
    readonly CanvasGroup m_gift = new();
    readonly LocaliseSmartText m_dayTitle;

    DailyLogInCalendarCard(Box title, SceneObject uncollected) =>
        (m_dayTitle, m_uncollectedState) = (title.Get<LocaliseSmartText>()!, uncollected);

    public static Box Build(out DailyLogInCalendarCard card)
    {
        var title = Ui.Label(Words.Of("calendar.day", 1), TextSize.Small, colour: Palette.InkSoft);
        var wait = new Box("Not yet", active: false) { new LayoutElement { LeaveOut = true } };
        card = new(title, wait);
        var gift = RewardPileUI.Build();
        gift.Add(card.m_gift);
        var stamp = new Box("Stamp", Pin.At(Align.Centre, StampSize, StampSize, 0, -Gap.Tight), active: false)
        {
            new LayoutElement { LeaveOut = true }, Skin.Picture(Skin.Shape("stamp"), Palette.Bad),
            card.m_collectedState,
        };
        return new("Day")
        {
            card, card.m_rewardItemListComposite, new LayoutElement { Min = new(Width, Height), Flexible = Vector2.Zero },
            Skin.Surface("card"), new Column { Padding = Gap.Tight, Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
            title, gift, wait,
            new Box("Today", active: false)
            {
                new LayoutElement { LeaveOut = true }, Skin.Ring("card", "chosen"), card.m_collectableState,
            },
            stamp,
        };
    }

    public void Init(DailyCalendarDayState day, int lastCollectedDay)
    {
        // Only the stamp of the day that was still to be collected falls on its card; older ones are already there.
        bool isCollectedNow = day.Claimed && m_collectableState.Owner.Active;
        m_dayTitle.UpdateParameters(day.Day);
        m_rewardItemListComposite.Show(BalancingManager.Get<RewardTable>().Get(day.RewardID) is { } reward
            ? new(reward, 1, RewardItem.RewardCategory.Normal, excludeAlreadyOwnedItems: false) : new());
        m_uncollectedState.Active = lastCollectedDay < day.Day && !day.Claimable;
        if (!day.Claimable) m_collectableState.ResetState();
        m_collectableState.Owner.Active = day.Claimable;
        // Hides the reward, which would be partly visible beside the stamp.
        m_gift.Alpha = day.Claimed ? 0 : 1;
        m_collectedState.Owner.Active = day.Claimed;
        m_collectedState.Enabled = isCollectedNow;
        if (!isCollectedNow) return;
        m_collectedState.Play();
        UiSounds.Play(UiSounds.Stamp);
    }
}
