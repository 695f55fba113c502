namespace Quorvik.Backend;

/// <summary>A service that wants to know who is logged in.</summary>
public abstract class AUserBoundService : OnlineService
{
    protected UserService? m_userService;

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        m_userService = serviceManager.GetService<UserService>();
    }
}
