using Quorvik.UI;

namespace Hx.Inbox;

/// <summary>Passes a message to all views below it.</summary>
sealed class InboxMessageComposite : AInformationComposite<IInboxMessage>;
