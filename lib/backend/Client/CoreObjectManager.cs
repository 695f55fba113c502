namespace Quorvik.Backend;

/// <summary>Gives access to the services of the backend.</summary>
public interface IOnlineServiceManager
{
    /// <summary>True after the server has answered, until the network is lost.</summary>
    bool IsReady { get; }

    /// <summary>Null if there is no such service.</summary>
    T? GetService<T>() where T : OnlineService;
}

/// <summary>Static access to the connection and the services of the backend.</summary>
public static class CoreObjectManager
{
    public static VelqorRequestManager? ServerConnection { get; set; }
    public static IOnlineServiceManager? ServiceManager { get; set; }

    [AtStart]
    static void Reset() => (ServerConnection, ServiceManager) = (null, null);
}
