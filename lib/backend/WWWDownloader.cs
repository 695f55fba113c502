/*
 * Fetches one payload over the network and hands back the request together with the caller's
 * context. The address is checked against ConnectionConfig before anything is sent, and a bundle's
 * checksum after a 200 answer. Either failure ends in Refuse on the same request, so the caller
 * learns of it from the result and not from an exception.
 */
using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Backend;

/// <summary>Downloads files that belong to records of the backend, only from secure addresses.</summary>
public static class WWWDownloader
{
    const int Timeout = 60;
    const string BundleEnding = ".bundle";
    /// <summary>
    /// 64 × 1,048,576 = 67,108,864.
    /// </summary>
    const long LargestPayload = 64 << 20;

    /// <summary>The caller checks the result and disposes it.</summary>
    public sealed record DownloadResult(object? Context, WebRequest? WebRequest) : IDisposable
    {
        public WebRequest? WebRequest { get; private set; } = WebRequest;

        public void Dispose()
        {
            WebRequest?.Dispose();
            // Cleared so that a second Dispose does nothing.
            WebRequest = null;
        }
    }

    public static async Task<DownloadResult> DownloadPayload(PayloadDescription payloadDescription, object? context = null)
    {
        if (payloadDescription.URL.Length == 0)
        {
            Log.Warning(LogID.VELQOR, "[DownloadPayload]: No URL found in payloadDescription for {0}", payloadDescription.Alias);
            // Without an address the result has a null WebRequest, which callers must expect.
            return new(context, null);
        }
        var request = new WebRequest("GET", payloadDescription.URL, Timeout) { LargestAnswer = LargestPayload };
        var config = ConfigManager.Instance.GetConfig<ConnectionConfig>();
        // Without a ConnectionConfig the comparison is null == true, so the request is refused.
        if (config?.MayLeadTo(payloadDescription.URL) == true) await request.Send(BackendTransport.Client);
        else request.Refuse("Only addresses with https are fetched.");
        if (request.ResponseCode == 200 && !await Beside.Run(() => IsWhole(payloadDescription, request.ReplyBytes)))
        {
            Log.Warning(LogID.VELQOR, "{0} has come damaged or in another version, and is not used.", payloadDescription.Alias);
            request.Refuse("The checksum is wrong.");
        }
        return new(context, request);
    }

    /// <summary>Only bundles have a checksum; 0 means that there is none.</summary>
    static bool IsWhole(PayloadDescription description, byte[] file) =>
        description.CRC == 0 || !description.URL.EndsWith(BundleEnding, StringComparison.OrdinalIgnoreCase)
        || Crc32.Of(file) == description.CRC;
}
