namespace Quorvik.Backend;

/// <summary>Base class of the backend's services.</summary>
public abstract class OnlineService
{
    protected ARequestManager<Error> m_requestManager = null!;

    /// <summary>Null for services whose calls have fixed URLs.</summary>
    protected virtual string? ServiceURLName => null;
    protected virtual string? ServiceVersionString => null;

    public virtual void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager) =>
        m_requestManager = requestManager;
    public virtual void Stop() { }

    public string GetServiceURL(string subPart) => ServiceURLName == null ? subPart
        : ServiceVersionString == null ? $"/{ServiceURLName}/{subPart}"
        : $"/{ServiceURLName}/{ServiceVersionString}/{subPart}";

    /// <summary>Sends a request; arguments that are null are left out.</summary>
    protected async Task<IResponse<Error>?> Call(string url, Request.Options options, params (string Name, object? Value)[] arguments)
    {
        var request = new Request(url, options);
        foreach (var (name, value) in arguments)
            if (value != null) request.SetArgument(name, value);
        return await m_requestManager.PostAsync(request);
    }
}
