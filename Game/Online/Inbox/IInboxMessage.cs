/// <summary>What the backend's messages mean to the game.</summary>
enum AppMessageType
{
    None = 0,
    TextMessage = 100,
    RewardMessage = 200,
    InternalLinkMessage = 300,
    ExternalLinkMessage = 400,
    /// <summary>The gift waits until its link was followed.</summary>
    RewardExternalLinkMessage = 500,
    /// <summary>For the store.</summary>
    OfferMessage = 600,
    /// <summary>Lists what it gives, instead of naming a row of the reward table.</summary>
    RewardsMessage = 700,
    /// <summary>Nobody reads it: it changes the player's progress once.</summary>
    SilentProgressSet = 800,
    /// <summary>For the weekly events.</summary>
    Event = 900,
    PreorderRewardMessage = 1000,
    VelqorProfileRestore = 1100,
}

enum InboxMessageRecipient { App, User, Alliance }

/// <summary>A letter that waits in the yard. Texts are in the player's language; times are seconds since 1970.</summary>
interface IInboxMessage
{
    enum MessageActionType { None, Reward, NonRewardAction }

    string Id { get; }
    string Title { get; }
    string Body { get; }
    int MessageType { get; }
    /// <summary>Whose face is shown beside it; nobody's for what the studio writes.</summary>
    ConversationCharacter Sender { get; }
    long StartTimestamp { get; }
    /// <summary>The largest there is for never.</summary>
    long ExpirationTimestamp { get; }
    bool IsSeen { get; }
    MessageActionType MessageAction { get; }
    bool HasClaimedReward { get; }
    /// <summary>What the button says that does something else than to give.</summary>
    string NonRewardActionStringKey { get; }
    bool CanClaimReward { get; }
    /// <summary>Empty while nothing is in the way.</summary>
    string ClaimBlockedReasonLocID { get; }
    RewardDef? Reward { get; }
    RewardItemList? RewardItemList { get; }
    bool HasLink { get; }
    string LinkUrl { get; }
    bool HasOpenedLink { get; }

    void MarkMessageSeen();
    /// <summary>False when it was read before, or when the backend doesn't know of it now.</summary>
    Task<bool> MarkAsRead();
    void MarkLinkAsOpened();
    /// <summary>Once; a second call does nothing.</summary>
    Task ClaimReward();
    Task DoNonRewardAction();
}
