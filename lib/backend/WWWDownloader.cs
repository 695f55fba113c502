using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Backend;

/// <summary>Fetches the files that records point to, from servers that can prove who they are.</summary>
public static class WWWDownloader
{
    const int Timeout = 60;
    const long LargestPayload = 64 << 20;

    /// <summary>The receiver looks at how it went, and disposes it.</summary>
    public sealed record DownloadResult(object? Context, WebRequest? WebRequest) : IDisposable
    {
        public WebRequest? WebRequest { get; private set; } = WebRequest;

        public void Dispose()
        {
            WebRequest?.Dispose();
            WebRequest = null;
        }
    }

    public static async Task<DownloadResult> DownloadPayload(PayloadDescription payloadDescription, object? context = null)
    {
        if (payloadDescription.URL.Length == 0)
        {
            Log.Warning(LogID.VELQOR, "[DownloadPayload]: No URL found in payloadDescription for {0}", payloadDescription.Alias);
            return new(context, null);
        }
        var request = new WebRequest("GET", payloadDescription.URL, Timeout) { LargestAnswer = LargestPayload };
        var config = ConfigManager.Instance.GetConfig<ConnectionConfig>();
        if (config?.MayLeadTo(payloadDescription.URL) == true) await request.Send(BackendTransport.Client);
        else request.Refuse("Only addresses with https are fetched.");
        return new(context, request);
    }
}
