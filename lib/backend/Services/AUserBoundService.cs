namespace Quorvik.Backend;

/// <summary>Base class of services that need to know which player is logged in.</summary>
public abstract class AUserBoundService : OnlineService
{
    protected UserService? m_userService;

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        m_userService = serviceManager.GetService<UserService>();
    }
}
