using System.Globalization;
using Quorvik.Backend;
using Quorvik.Core.Logging;

namespace Hx.Inbox;

/// <summary>A message from the backend, which also stores its state: "seen", "read" (done) and "has_opened_link".</summary>
sealed partial class VelqorInboxMessage(Message message) : IInboxMessage
{
    const string Seen = "seen", Read = "read", OpenedLink = "has_opened_link", UserPlace = "$USER_VELQOR_ID$";

    /// <summary>Marks that were set since the start. Answers that were already on their way don't contain them yet.</summary>
    readonly HashSet<string> m_marked = [];
    Message m_velqorMsg = message;

    public string Title { get; private set; } = "";
    public string Body { get; private set; } = "";
    public string LinkUrl { get; private set; } = "";
    public IInboxMessage.MessageActionType MessageAction { get; private set; }
    public string NonRewardActionStringKey { get; private set; } = "";
    public RewardDef? Reward { get; private set; }
    public RewardItemList? RewardItemList { get; private set; }

    public string Id => m_velqorMsg.GUID;
    public int MessageType => m_velqorMsg.Type;
    public InboxMessageRecipient Recipient => (InboxMessageRecipient)m_velqorMsg.RecipientType;
    public long StartTimestamp => m_velqorMsg.StartingTime;
    public long ExpirationTimestamp => m_velqorMsg.ExpiryTime;
    public bool IsRead => VelqorMessageIsRead(m_velqorMsg);
    public bool IsSeen => m_velqorMsg.IsSeen || IsRead || HasClaimedReward;
    public bool HasOpenedLink => Has(m_velqorMsg, OpenedLink);
    public bool HasLink => !string.IsNullOrWhiteSpace(LinkUrl);
    public ConversationCharacter Sender => Enum.TryParse(Text("sender"), out ConversationCharacter who) ? who : ConversationCharacter.None;

    Dictionary<string, object?> Data => m_velqorMsg.Data ?? [];

    public static bool VelqorMessageIsRead(Message message) => Has(message, Read);

    /// <summary>Takes over new data from the backend.</summary>
    public void Update(Message message)
    {
        m_velqorMsg = message;
        foreach (string mark in m_marked) message.Meta[mark] = true;
        var texts = message.Localisation.FirstOrDefault();
        Title = texts?.GetValueOrDefault("title") ?? Text("title");
        Body = texts?.GetValueOrDefault("body") ?? Text("text");
        LinkUrl = Text("link_url").Replace(UserPlace,
            HxVelqorManager.HxInstance.VelqorID.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        switch ((AppMessageType)message.Type)
        {
            case AppMessageType.RewardMessage or AppMessageType.RewardExternalLinkMessage or AppMessageType.PreorderRewardMessage:
                if (!Data.ContainsKey("reward_id"))
                    Log.Error(LogID.INBOX, "One of these keys required in Reward message types - reward_id.");
                SetReward(ParseRewardId() || ParseRewardIdList());
                break;
            case AppMessageType.RewardsMessage:
                SetReward(ParseRewards());
                break;
            case AppMessageType.SilentProgressSet:
                SetProgressAsync(message).Forget();
                break;
            case AppMessageType.VelqorProfileRestore:
                (MessageAction, NonRewardActionStringKey) = (IInboxMessage.MessageActionType.NonRewardAction, "inbox.restore_profile");
                break;
        }
    }

    public override string ToString() =>
        $"[{Recipient}~{Id}: {(AppMessageType)MessageType}, {IsRead}, {IsSeen}, {HasOpenedLink}]";

    void SetReward(bool isThere) =>
        MessageAction = isThere ? IInboxMessage.MessageActionType.Reward : IInboxMessage.MessageActionType.None;

    static bool Has(Message message, string mark) => message.Meta.GetValueOrDefault(mark) is true;

    string Text(string key) => Data.GetValueOrDefault(key) as string ?? "";

    int Number(string key) => NumberIn(Data, key);

    static int NumberIn(Dictionary<string, object?> data, string key) => Helpers.TryGetTypedValue(data, key, out int number) ? number : 0;

    bool ParseRewardId() => Data.GetValueOrDefault("reward_id") is string id && Find(id);

    /// <summary>Only the first ID is used.</summary>
    bool ParseRewardIdList() => Data.GetValueOrDefault("reward_id") is List<object?> and [string id, ..] && Find(id);

    bool Find(string rewardId)
    {
        Reward = RewardManager.Instance.GetRewardDef(rewardId);
        if (Reward == null) Log.Error(LogID.INBOX, "Failed to find reward with id | [rewardId: {0}, GUID: {1}]", rewardId, Id);
        return Reward != null;
    }

    /// <summary>For messages that list their rewards themselves.</summary>
    bool ParseRewards()
    {
        var list = new RewardItemList();
        Add("premium_currency", amount => new(CurrencyType.Premium, amount));
        Add("soft_currency", amount => new(CurrencyType.Soft, amount));
        Add("scout_token", amount => new(CurrencyType.Scout, amount));
        Add("scout_energy", amount => new(EnergyType.Scout, amount));
        Add("gamemode_energy", amount => new(EnergyType.GameMode, amount));
        Add("ivi_energy", amount => new(EnergyType.IVIWatch, amount));
        foreach (object? item in Data.GetValueOrDefault("items") as List<object?> ?? [])
        {
            if (item is not string { Length: > 0 } id) continue;
            if (BalancingManager.Get<ItemTable>().TryGet(id, out _)) list.AddReward(new(id, 1), true);
            else Log.Error(LogID.INBOX, "Invalid ItemID sent to inbox message: {0}", id);
        }
        Add("closet_xp", amount => RewardItem.ClosetXPReward(amount, RewardItem.RewardCategory.Normal));
        Add("player_xp", amount => RewardItem.PlayerXPReward(amount, RewardItem.RewardCategory.Normal));
        if (Text("custom_horse_id") is { Length: > 0 } horse)
        {
            if (BalancingManager.Get<CustomHorseTable>().TryGet(horse, out _))
                list.AddReward(new() { IsHorse = true, CustomHorseID = horse }, true);
            else Log.Error(LogID.INBOX, "Invalid custom_horse_id sent to inbox message: {0}", horse);
        }
        RewardItemList = list;
        return list.Rewards.Count > 0;

        void Add(string key, Func<int, RewardItem> reward)
        {
            if (Number(key) is > 0 and var amount) list.AddReward(reward(amount), true);
        }
    }
}
