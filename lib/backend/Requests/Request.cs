namespace Quorvik.Backend;

/// <summary>One call: where it goes, and what it says. Made for each call anew.</summary>
public sealed class Request : IDisposable
{
    static int s_nextSequenceId = 1;

    public Request(string url, Options options = Options.None)
    {
        (URL, Flags) = (url, options);
        SequenceId = s_nextSequenceId++;
    }

    [Flags]
    public enum Options
    {
        None = 0,
        /// <summary>Carries the session of the player who is logged in.</summary>
        RequireAuth = 1,
        /// <summary>Isn't sent while another one for the same place is on its way.</summary>
        OneAtATime = 2,
        AutoRetry = 4,
        ImplementationDefined1 = 8,
        ImplementationDefined2 = 16,
        KeepWebRequest = int.MinValue,
    }

    /// <summary>In the order in which it was set: it is signed like that.</summary>
    public OrderedDictionary<string, object?> RequestData { get; } = [];
    public string URL { get; }
    public double StartTime { get; private set; } = double.MinValue;
    public double EndTime { get; private set; } = double.MinValue;
    public Options Flags { get; }
    public int SequenceId { get; }
    public WebRequest? WebRequest { get; private set; }

    /// <summary>Seconds of the last attempt, so far.</summary>
    public double RunTime => StartTime < EndTime ? EndTime - StartTime : StartTime > 0 ? Clock.Now - StartTime : 0;

    public void SetArgument(string key, object? value) => RequestData[key] = value;

    /// <summary>True when nobody has answered in time.</summary>
    public async Task<bool> BeginAsync(WebRequest webRequest, HttpMessageInvoker client)
    {
        WebRequest = webRequest;
        StartTime = Clock.Now;
        await webRequest.Send(client);
        EndTime = Clock.Now;
        return webRequest is { IsConnectionError: true, Error: WebRequest.TimeoutError } || webRequest.ResponseCode == 0;
    }

    public void Dispose()
    {
        WebRequest?.Dispose();
        WebRequest = null;
    }

    [AtStart]
    static void Reset() => s_nextSequenceId = 1;
}
