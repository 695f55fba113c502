using Quorvik.UI;

/// <summary>A message in the inbox that contains a neighbour's letter about the player's last session.</summary>
sealed class MorningLetterMessage(DiaryModel.Letter letter) : IInboxMessage
{
    public string Id => $"morning:{letter.LetterID}";
    public string Title => Text("title");
    public string Body => Text("body");
    public ConversationCharacter Sender => BalancingManager.Get<MorningLetterTable>().TryGet(letter.LetterID, out var row)
        ? row.Sender : ConversationCharacter.None;
    public long StartTimestamp => letter.Time;
    public bool IsSeen => letter.IsSeen;

    public void MarkMessageSeen()
    {
        if (letter.IsSeen) return;
        letter.IsSeen = true;
        HxInboxManager.Instance.RaiseUnseenMessagesChanged();
        GameSaveManager.Instance.Save();
    }

    public Task<bool> MarkAsRead()
    {
        MarkMessageSeen();
        return Task.FromResult(true);
    }

    /// <summary>Escapes the horse's name, because the player may have typed characters in it that would be read as markup.</summary>
    string Text(string part) =>
        Words.Of($"morning.{letter.LetterID}.{part}", SmartTextParser.Escape(DiaryManager.NameOf(letter.HorseName)));
}
