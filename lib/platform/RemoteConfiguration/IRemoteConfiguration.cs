namespace Quorvik.Platform;

/// <summary>Where the values of a remote configuration come from.</summary>
public enum ConfigOrigin { Default, Cached, Remote }

/// <summary>A service that gives each player the values meant for her. It may choose by what it is told of her.</summary>
public interface IRemoteConfiguration
{
    /// <summary>What it holds; empty before the first fetch.</summary>
    RemoteValues AppConfig { get; }

    void SetEnvironmentID(string id);
    void SetCustomUserID(string id);
    /// <summary>Throws when nothing can be had.</summary>
    Task<RemoteValues> FetchConfigs(object userAttributes, object appAttributes);
}

/// <summary>Texts by name, in the order of the service.</summary>
public sealed record RemoteValues(ConfigOrigin Origin, OrderedDictionary<string, string> Values)
{
    public IEnumerable<string> GetKeys() => Values.Keys;
    public string GetString(string key, string defaultValue = "") => Values.GetValueOrDefault(key) ?? defaultValue;
}
