using System.Text.Json;

namespace Quorvik.Platform;

/// <summary>How the practice remote configuration behaves.</summary>
public sealed record RemoteConfigurationConfig
{
    /// <summary>Which of the service's environments the game belongs to.</summary>
    public string EnvironmentID { get; init; } = "";
    /// <summary>Where it says that its values come from.</summary>
    public ConfigOrigin Origin { get; set; } = ConfigOrigin.Remote;
    public bool Fails { get; set; }
}

/// <summary>
/// Stands in for a remote configuration: a file with a name and a text for each experiment. One beside the saved game counts in place
/// of the game's own.
/// </summary>
/// <param name="ownValues">The text of the game's own file.</param>
public sealed class PracticeRemoteConfiguration(RemoteConfigurationConfig config, Func<string> ownValues, string path)
    : IRemoteConfiguration
{
    static readonly JsonSerializerOptions s_json = new()
    {
        ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
    };

    public RemoteValues AppConfig { get; private set; } = new(ConfigOrigin.Default, []);
    public string EnvironmentID { get; private set; } = "";
    public string CustomUserID { get; private set; } = "";

    public void SetEnvironmentID(string id) => EnvironmentID = id;
    public void SetCustomUserID(string id) => CustomUserID = id;

    public async Task<RemoteValues> FetchConfigs(object userAttributes, object appAttributes)
    {
        if (config.Fails) throw new IOException("The remote configuration can't be reached.");
        string text = File.Exists(path) ? await Beside.Run(() => File.ReadAllText(path)) : ownValues();
        return AppConfig = new(config.Origin, JsonSerializer.Deserialize<OrderedDictionary<string, string>>(text, s_json) ?? []);
    }
}
