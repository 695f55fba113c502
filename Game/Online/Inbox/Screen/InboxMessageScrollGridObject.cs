using Quorvik.UI;
using Quorvik.UI.Timers;

namespace Hx.Inbox;

/// <summary>A message in the list, with its sender, its title and the time until it expires.</summary>
sealed class InboxMessageScrollGridObject : ScrollGridObject
{
    const string ACTIVE_TIMER_KEY = "inbox.expires", EXPIRED_KEY = "inbox.expired";
    const float Height = 116;

    readonly Box m_timerRoot, m_selectedBacking;
    readonly LocaliseSmartText m_timerText;
    readonly ASmartText m_messageTitle;
    readonly InboxSenderUI m_sender;
    readonly Box m_face;
    BadgeUI m_badge = null!;
    InboxPopup? m_owningPopup;
    IInboxMessage? m_message;
    long m_expiryTime;

    InboxMessageScrollGridObject()
    {
        HorizontalAnchor = Anchor.ExpandSize;
        var timer = Ui.Text(Words.Of(ACTIVE_TIMER_KEY, ""), TextSize.Small, Align.Left, Palette.InkSoft);
        m_timerText = timer.Get<LocaliseSmartText>()!;
        m_timerRoot = new("Timer") { new Row { Spacing = Gap.Hair, Alignment = Align.Left }, Ui.Icon("clock", 24), timer };
        m_face = InboxSenderUI.Build(84, out m_sender);
        m_selectedBacking = new("Chosen", active: false) { new LayoutElement { LeaveOut = true }, Skin.Ring("card", "chosen") };
        Title = Ui.Label("", TextSize.Label, Align.Left);
        m_messageTitle = Title.Get<ASmartText>()!;
    }

    Box Title { get; }

    public static Box Build()
    {
        var card = new InboxMessageScrollGridObject();
        return new("Letter", Pin.At(Align.Centre, 400, Height))
        {
            card,
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = card.OnMessagePressed },
            new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Left },
            card.m_face,
            new Box("Words")
            {
                new LayoutElement { Flexible = new(1, -1) },
                new Column { Spacing = Gap.Hair, Alignment = Align.Left, Expands = Axis.Width }, card.Title, card.m_timerRoot,
            },
            card.m_selectedBacking,
            BadgeUI.Build(out card.m_badge),
        };
    }

    public void Init(InboxPopup popup, IInboxMessage message)
    {
        (m_owningPopup, m_message, m_expiryTime) = (popup, message, message.ExpirationTimestamp);
        Owner.Name = message.Id;
        m_messageTitle.Text = message.Title;
        m_sender.Show(message);
        TimerManager.Instance.UnregisterTimer(this);
        if (RefreshTimerText()) TimerManager.Instance.RegisterTimer(this, RefreshTimerText);
        SetSelectedState(false);
    }

    /// <summary>Returns false when the text won't change any more.</summary>
    public bool RefreshTimerText()
    {
        if (!HxTimeKeeper.Exists) return false;
        m_timerRoot.Active = m_expiryTime != long.MaxValue;
        if (!m_timerRoot.Active) return false;
        long remaining = m_expiryTime - HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
        m_timerText.SetText(remaining <= 0 ? Words.Of(EXPIRED_KEY)
            : Words.Of(ACTIVE_TIMER_KEY, Utils.GetTimeString(remaining, isRunningTimer: true, includeTimerIcon: false)));
        return remaining > 0;
    }

    public void SetSelectedState(bool selected)
    {
        m_selectedBacking.Active = selected;
        ShowBadge();
    }

    public void SetVisibleForMessage(IInboxMessage? message) => SetSelectedState(message == m_message);

    public void OnMessagePressed()
    {
        m_owningPopup!.OnScrollGridObjectSelected(m_message!);
        SetSelectedState(true);
    }

    protected override void OnDisable()
    {
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
    }

    void ShowBadge() => m_badge.UpdateBadge(m_message!.IsSeen ? BadgeContent.ClearBadge() : BadgeContent.DotBadge(BadgePriorities.High));
}
