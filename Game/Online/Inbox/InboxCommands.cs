namespace Hx.Inbox;

/// <summary>Driver commands for messages.</summary>
static class InboxCommands
{
    public static void Add()
    {
        Driver.Add("letter", "letter NAME", async (words, _) =>
        {
            await Send(words.Word());
            return null;
        });
        Driver.AddState("inbox", static () => new
        {
            unread = HxInboxManager.Instance.GetUnreadMessageCount(),
            letters = HxInboxManager.Instance.Messages.Select(static message => new
            {
                id = message.Id,
                title = message.Title,
                seen = message.IsSeen,
                gift = message.MessageAction == IInboxMessage.MessageActionType.Reward,
                taken = message.HasClaimedReward,
            }),
        });
    }

    internal static Task Send(string name)
    {
        if (Backend.Embedded?.SendSample(HxVelqorManager.HxInstance.VelqorID, name) != true)
            throw new DriverException($"There is no letter \"{name}\".");
        return HxInboxManager.Instance.RefreshAllMessages(force: true);
    }
}
