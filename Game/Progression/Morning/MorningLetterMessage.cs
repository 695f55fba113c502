using Quorvik.UI;

/// <summary>A message in the inbox that contains a neighbour's letter about the player's last session.</summary>
sealed class MorningLetterMessage(DiaryModel.Letter letter) : IInboxMessage
{
    public string Id => $"morning:{letter.LetterID}";
    public string Title => Text("title");
    public string Body => Text("body");
    public int MessageType => (int)AppMessageType.TextMessage;
    public ConversationCharacter Sender => BalancingManager.Get<MorningLetterTable>().TryGet(letter.LetterID, out var row)
        ? row.Sender : ConversationCharacter.None;
    public long StartTimestamp => letter.Time;
    public long ExpirationTimestamp => long.MaxValue;
    public bool IsSeen => letter.IsSeen;
    public IInboxMessage.MessageActionType MessageAction => IInboxMessage.MessageActionType.None;
    public bool HasClaimedReward => false;
    public string NonRewardActionStringKey => "";
    public bool CanClaimReward => false;
    public string ClaimBlockedReasonLocID => "";
    public RewardDef? Reward => null;
    public RewardItemList? RewardItemList => null;
    public bool HasLink => false;
    public string LinkUrl => "";
    public bool HasOpenedLink => false;

    public void MarkMessageSeen()
    {
        if (letter.IsSeen) return;
        letter.IsSeen = true;
        HxInboxManager.Instance.TellUnseenMessagesChanged();
        GameSaveManager.Instance.Save();
    }

    public Task<bool> MarkAsRead()
    {
        MarkMessageSeen();
        return Task.FromResult(true);
    }

    public void MarkLinkAsOpened() { }
    public Task ClaimReward() => Task.CompletedTask;
    public Task DoNonRewardAction() => Task.CompletedTask;

    /// <summary>Escapes the horse's name, because the player may have typed characters in it that would be read as markup.</summary>
    string Text(string part) =>
        Words.Of($"morning.{letter.LetterID}.{part}", SmartTextParser.Escape(DiaryManager.NameOf(letter.HorseName)));
}
