/// <summary>The text of a letter whose gift was taken. It replaces that letter in the inbox.</summary>
sealed class KeptLetterMessage(IInboxMessage letter) : IInboxMessage
{
    public string Id => letter.Id;
    public string Title => letter.Title;
    public string Body => letter.Body;
    public ConversationCharacter Sender => letter.Sender;
    public long StartTimestamp => letter.StartTimestamp;
    public bool IsSeen => true;

    public void MarkMessageSeen() { }
    public Task<bool> MarkAsRead() => Task.FromResult(false);
}
