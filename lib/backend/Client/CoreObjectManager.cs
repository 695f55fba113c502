namespace Quorvik.Backend;

/// <summary>Finds a service of the backend.</summary>
public interface IOnlineServiceManager
{
    /// <summary>The server has answered, and the network hasn't been lost since.</summary>
    bool IsReady { get; }

    /// <summary>Null when there is none.</summary>
    T? GetService<T>() where T : OnlineService;
}

/// <summary>The way to the backend for whoever has no reference to its manager.</summary>
public static class CoreObjectManager
{
    public static VelqorRequestManager? ServerConnection { get; set; }
    public static IOnlineServiceManager? ServiceManager { get; set; }

    [AtStart]
    static void Reset() => (ServerConnection, ServiceManager) = (null, null);
}
