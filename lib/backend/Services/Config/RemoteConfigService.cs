using Quorvik.Core;
using Quorvik.Core.KVS;

namespace Quorvik.Backend;

/// <summary>Fetches the remote settings, and stores them for the next start.</summary>
public sealed class RemoteConfigService : ARemoteConfigCache
{
    string m_appVersionNumber = "0";

    public bool ConfigLoadedFromServer { get; private set; }

    protected override string ServiceURLName => "remote_app_config";
    protected override string ServiceVersionString => "v2";

    public void SetAppVersionNumber(string version) => m_appVersionNumber = version;

    /// <summary>Returns true if all settings and their files are available.</summary>
    public async Task<bool> RequestLatestConfig(bool forceGetAll = false)
    {
        ConfigPayloadsLoaded = ConfigLoadedFromServer = false;
        var response = await Call(GetServiceURL("get"), Request.Options.None,
            ("app_version_num", m_appVersionNumber),
            ("platform", "android"),
            ("resource_versions", forceGetAll ? null : m_resources.ToDictionary(one => one.Key, one => (object?)one.Value.Version)));
        if (!Helpers.TryGetTypedValue(response?.Data, "resources", out List<object?>? found)) return false;
        var renewed = new Dictionary<string, RemoteConfigResource>();
        foreach (var one in found!.OfType<Dictionary<string, object?>>())
            if (Renew(one) is { } resource) renewed[resource.Name] = resource;
        Store(renewed.Values);
        DisposeResources();
        m_resources = renewed;
        return await DownloadConfigPayloads(online: true);
    }

    /// <summary>Returns null if the backend has an older version than this machine.</summary>
    RemoteConfigResource? Renew(Dictionary<string, object?> offered)
    {
        if (!Helpers.TryGetTypedValue(offered, "resource_name", out string? name)
            || !Helpers.TryGetTypedValue(offered, "resource_version", out string? text)
            || !Version.TryParse(text, out var version)) return null;
        if (!m_resources.TryGetValue(name!, out var held))
        {
            var made = new RemoteConfigResource();
            return made.LoadFromDataTree(offered, online: true) ? made : null;
        }
        var heldVersion = Version.TryParse(held.Version, out var known) ? known : new();
        if (version < heldVersion) return null;
        m_resources.Remove(name!);
        return version == heldVersion || held.LoadFromDataTree(offered, online: true) ? held : null;
    }

    async Task<bool> DownloadConfigPayloads(bool online)
    {
        await Task.WhenAll(m_resources.Values.Select(resource => resource.DownloadPayload()));
        if (ConfigPayloadsLoaded) return false;
        ConfigLoadedFromServer = online;
        ConfigPayloadsLoaded = true;
        return m_resources.Values.All(resource => resource.PayloadState != RemoteConfigResource.PayloadLoadedState.Error);
    }
}

/// <summary>The settings fetched last, which are available before the backend answers.</summary>
public abstract class ARemoteConfigCache : OnlineService
{
    const string Cache = "velq:rc:r";

    protected Dictionary<string, RemoteConfigResource> m_resources = [];

    public bool ConfigPayloadsLoaded { get; set; }

    public RemoteConfigResource? GetResource(string resourceName) => m_resources.GetValueOrDefault(resourceName);

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        ConfigPayloadsLoaded = false;
        DisposeResources();
        if (JSON.Deserialise(DefaultSave.Instance.GetString(Cache)) is not List<object?> stored) return;
        foreach (var one in stored.OfType<Dictionary<string, object?>>())
        {
            var resource = new RemoteConfigResource();
            if (resource.LoadFromDataTree(one, online: false)) m_resources[resource.Name] = resource;
        }
    }

    public override void Stop() => DisposeResources();

    protected static void Store(IEnumerable<RemoteConfigResource> resources)
    {
        DefaultSave.Instance.SetString(Cache, JSON.Serialise(resources.Select(resource => resource.ToDataTree()).ToList()));
        DefaultSave.Instance.SaveAsync().Forget();
    }

    protected void DisposeResources()
    {
        foreach (var resource in m_resources.Values) resource.Dispose();
        m_resources = [];
    }
}
