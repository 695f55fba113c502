namespace Hx.Inbox;

/// <summary>Types of messages from the backend.</summary>
enum AppMessageType
{
    None = 0,
    TextMessage = 100,
    RewardMessage = 200,
    InternalLinkMessage = 300,
    ExternalLinkMessage = 400,
    /// <summary>The reward can be claimed after the link was opened.</summary>
    RewardExternalLinkMessage = 500,
    /// <summary>Handled by the store.</summary>
    OfferMessage = 600,
    /// <summary>Contains a list of rewards instead of the ID of a reward.</summary>
    RewardsMessage = 700,
    /// <summary>Not shown; changes the player's progress once.</summary>
    SilentProgressSet = 800,
    /// <summary>Handled by the weekly events.</summary>
    Event = 900,
    PreorderRewardMessage = 1000,
    VelqorProfileRestore = 1100,
}

enum InboxMessageRecipient { App, User, Alliance }

/// <summary>
/// A message in the inbox. Texts are in the player's language; times are in seconds since 1970. By default it only has a text.
/// </summary>
interface IInboxMessage
{
    enum MessageActionType { None, Reward, NonRewardAction }

    string Id { get; }
    string Title { get; }
    string Body { get; }
    int MessageType => (int)AppMessageType.TextMessage;
    /// <summary>The character whose face is shown; None for messages from the studio.</summary>
    ConversationCharacter Sender { get; }
    long StartTimestamp { get; }
    /// <summary>The largest possible value means never.</summary>
    long ExpirationTimestamp => long.MaxValue;
    bool IsSeen { get; }
    MessageActionType MessageAction => MessageActionType.None;
    bool HasClaimedReward => false;
    /// <summary>Text key for a button that doesn't claim a reward.</summary>
    string NonRewardActionStringKey => "";
    bool CanClaimReward => false;
    /// <summary>Empty when the reward can be claimed.</summary>
    string ClaimBlockedReasonLocID => "";
    RewardDef? Reward => null;
    RewardItemList? RewardItemList => null;
    bool HasLink => false;
    string LinkUrl => "";
    bool HasOpenedLink => false;

    void MarkMessageSeen();
    /// <summary>Returns false when the message was read before, or when the backend can't be reached.</summary>
    Task<bool> MarkAsRead();
    void MarkLinkAsOpened() { }
    /// <summary>A second call does nothing.</summary>
    Task ClaimReward() => Task.CompletedTask;
    Task DoNonRewardAction() => Task.CompletedTask;
}
