using Quorvik.Core;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

namespace Hx.Inbox;

/// <summary>The inbox: lists all messages, newest first, and shows the selected one with its rewards.</summary>
sealed partial class InboxPopup : HxWindow, IScrollGridProvider
{
    static readonly Prefab s_messageScrollGridObject = Prefab.Of(InboxMessageScrollGridObject.Build);

    readonly ScrollGrid m_inboxMessagesScrollGrid = new() { CellSpacing = new(Gap.Tight), Padding = new(Gap.Tight, Gap.Tight) };
    readonly List<SceneObject> m_emptyInboxObjects = [], m_activeInboxObjects = [];
    readonly List<IInboxMessage> m_hxMessages = [];
    InboxMessageContent m_inboxMessageContent = null!;

    protected override async Task OnShow(FlowContext context)
    {
        RefreshInbox();
        WhileShown(
            () => HxInboxManager.Instance.OnInboxRefreshed += Refresh, () => HxInboxManager.Instance.OnInboxRefreshed -= Refresh);
        WhileShown(
            () => HxInboxManager.Instance.OnUnseenMessagesChanged += RefreshCards,
            () => HxInboxManager.Instance.OnUnseenMessagesChanged -= RefreshCards);
        await base.OnShow(context);
    }

    /// <summary>Shows the messages that the backend has sent last.</summary>
    public void RefreshInbox()
    {
        HxInboxManager.Instance.RefreshMessages();
        ShowMessages(Sorted());
    }

    public void OnScrollGridObjectSelected(IInboxMessage message)
    {
        m_inboxMessageContent.Show(message);
        SetSelectedCard(message);
    }

    public void SetSelectedCard(IInboxMessage? message)
    {
        var grid = m_inboxMessagesScrollGrid;
        if (!grid.IsInitialised) return;
        for (int i = grid.FirstVisibleObjIndex; i <= grid.LastVisibleObjIndex; i++)
            (grid.GetVisibleObjectAtIndex(i) as InboxMessageScrollGridObject)?.SetVisibleForMessage(message);
    }

    public void ClosePopup() => FlowManager.Instance.Trigger("Close");

    public int ScrollGridItemCount() => m_hxMessages.Count;
    public Prefab ScrollGridTemplate(int itemIndex) => s_messageScrollGridObject;

    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
    {
        var card = (InboxMessageScrollGridObject)cell;
        card.Init(this, m_hxMessages[itemIndex]);
        card.SetVisibleForMessage(m_inboxMessageContent.Message);
    }

    static List<IInboxMessage> Sorted() => [.. HxInboxManager.Instance.Messages.OrderByDescending(message => message.StartTimestamp)];

    /// <summary>Called when messages or the language have changed while the popup is open; the selected message stays.</summary>
    void Refresh()
    {
        ShowMessages(Sorted(), m_inboxMessageContent.Message);
    }

    void RefreshCards() => SetSelectedCard(m_inboxMessageContent.Message);

    void ShowMessages(List<IInboxMessage> messages, IInboxMessage? open = null)
    {
        m_hxMessages.Clear();
        m_hxMessages.AddRange(messages);
        m_emptyInboxObjects.SetActive(messages.Count == 0);
        m_activeInboxObjects.SetActive(messages.Count > 0);
        // A letter may have been replaced by another one with the same ID.
        if (messages.Count > 0) m_inboxMessageContent.Show(messages.Find(message => message.Id == open?.Id) ?? messages[0]);
        if (m_inboxMessagesScrollGrid.Provider == null) m_inboxMessagesScrollGrid.Provider = this;
        else m_inboxMessagesScrollGrid.ResetAll(resetScrollPosition: open == null);
        if (messages.Count > 0) DelaySelectFirstCard().Forget();
    }

    /// <summary>The entries of the list are created in the next frame.</summary>
    async Task DelaySelectFirstCard()
    {
        await Loop.NextFrame(DestroyToken);
        RefreshCards();
    }
}
