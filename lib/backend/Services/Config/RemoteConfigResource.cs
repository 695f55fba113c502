using Quorvik.Core;

namespace Quorvik.Backend;

/// <summary>A group of settings from the backend, with an optional file.</summary>
public sealed class RemoteConfigResource : IDisposable
{
    public enum ResourceState { NotInitialised, LoadedOffline, LoadedOnline }
    public enum PayloadLoadedState { None, Pending, Error, Downloaded }

    WWWDownloader.DownloadResult? m_payload;
    Task? m_download;
    bool m_isPayloadMeaningless;

    public string Name { get; private set; } = "";
    public string Version { get; private set; } = "";
    public ResourceState State { get; private set; }
    public Dictionary<string, string> ResourceData { get; } = [];
    public PayloadDescription? PayloadDescription { get; private set; }
    /// <summary>Null until it is downloaded.</summary>
    public byte[]? Payload => PayloadState == PayloadLoadedState.Downloaded ? m_payload!.WebRequest!.ReplyBytes : null;

    public PayloadLoadedState PayloadState => m_isPayloadMeaningless ? PayloadLoadedState.Error
        : PayloadDescription == null ? PayloadLoadedState.None
        : m_payload == null ? PayloadLoadedState.Pending
        // Without an address there is nothing to download.
        : m_payload.WebRequest is { IsConnectionError: false, ResponseCode: 200 } ? PayloadLoadedState.Downloaded
        : PayloadLoadedState.Error;

    public string? GetResourceValue(string key, string? defaultSetting = null) => ResourceData.GetValueOrDefault(key, defaultSetting!);

    /// <summary>A file that is downloaded or downloading is only fetched again with force.</summary>
    public Task DownloadPayload(bool force = false)
    {
        if (!force && (PayloadDescription == null || m_download is { IsCompleted: false } || PayloadState == PayloadLoadedState.Downloaded))
            return m_download ?? Task.CompletedTask;
        return PayloadDescription == null ? Task.CompletedTask : m_download = Download(PayloadDescription);
    }

    public bool LoadFromDataTree(IReadOnlyDictionary<string, object?> dataTree, bool online)
    {
        if (!Helpers.TryGetTypedValue(dataTree, "resource_version", out string? version)
            || !Helpers.TryGetTypedValue(dataTree, "resource_name", out string? name)) return false;
        (Version, Name) = (version!, name!);
        if (Helpers.TryGetTypedValue(dataTree, "key_values", out Dictionary<string, object?>? values))
        {
            ResourceData.Clear();
            foreach (var (key, value) in values!)
                if (value is string text) ResourceData[key] = text;
        }
        State = online ? ResourceState.LoadedOnline : ResourceState.LoadedOffline;
        Helpers.TryGetTypedValue(dataTree, "payload", out Dictionary<string, object?>? payload);
        var description = PayloadDescription.CreateFromDataTree(payload);
        m_isPayloadMeaningless = payload != null && description == null;
        if (description != null && PayloadDescription?.Hash == description.Hash && PayloadDescription.CRC == description.CRC) return true;
        PayloadDescription = description;
        Dispose();
        return true;
    }

    public Dictionary<string, object?> ToDataTree()
    {
        var tree = new Dictionary<string, object?>
        {
            ["resource_name"] = Name, ["resource_version"] = Version, ["key_values"] = ResourceData,
        };
        if (PayloadDescription != null) tree["payload"] = PayloadDescription.ToDataTree();
        return tree;
    }

    public void Dispose()
    {
        m_payload?.Dispose();
        (m_payload, m_download) = (null, null);
    }

    public override string ToString() => $"[RemoteConfigResource: Name={Name}, Version={Version}, State={State}, "
        + $"ResourceData={JSON.Serialise(ResourceData)}, PayloadDescription={PayloadDescription}]";

    async Task Download(PayloadDescription description)
    {
        var result = await WWWDownloader.DownloadPayload(description);
        // The settings may have been replaced during the download.
        if (PayloadDescription != description)
        {
            result.Dispose();
            return;
        }
        m_payload?.Dispose();
        m_payload = result;
    }
}
