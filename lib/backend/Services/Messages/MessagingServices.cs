namespace Quorvik.Backend
{
    /// <summary>Something that brings messages.</summary>
    public interface IMessagingService;

    /// <summary>Will bring the studio's messages to the player.</summary>
    public sealed class MessagingService : AUserBoundService, IMessagingService
    {
        protected override string ServiceURLName => "inbox";
        protected override string ServiceVersionString => "v3";

        public Task<bool> RefreshMessages(Action<bool>? callbackOnServiceCompleted = null, string platform = "")
        {
            callbackOnServiceCompleted?.Invoke(true);
            return Task.FromResult(true);
        }
    }
}

namespace Quorvik.Backend.Deprecated.V1
{
    public sealed class MessagingService : OnlineService, IMessagingService;
}

namespace Quorvik.Backend.Deprecated.V1_1
{
    public sealed class MessagingService : OnlineService, IMessagingService;
}

namespace Quorvik.Backend.Deprecated.V1_2
{
    public sealed class MessagingService : OnlineService, IMessagingService;
}
