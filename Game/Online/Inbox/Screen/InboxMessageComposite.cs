using Quorvik.UI;

/// <summary>Hands a letter to all views below it.</summary>
sealed class InboxMessageComposite : AInformationComposite<IInboxMessage>;
