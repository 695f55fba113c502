namespace Quorvik.StandIns;

/// <summary>The source of the values.</summary>
public enum ConfigOrigin { Default, Cached, Remote }

/// <summary>A service that provides settings, which can differ between players depending on the attributes passed to it.</summary>
public interface IRemoteConfiguration
{
    /// <summary>The current values; empty before the first fetch.</summary>
    RemoteValues AppConfig { get; }

    void SetEnvironmentID(string id);
    void SetCustomUserID(string id);
    /// <summary>Throws if no values are available.</summary>
    Task<RemoteValues> FetchConfigs(object userAttributes, object appAttributes);
}

/// <summary>Texts by name, in the order of the service.</summary>
public sealed record RemoteValues(ConfigOrigin Origin, OrderedDictionary<string, string> Values)
{
    public IEnumerable<string> GetKeys() => Values.Keys;
    public string GetString(string key, string defaultValue = "") => Values.GetValueOrDefault(key) ?? defaultValue;
}
