namespace Quorvik.Backend;

/// <summary>The services that a game uses, with their versions.</summary>
public sealed record ServiceVersionConfig(params ServiceVersionConfig.ServiceVersion[] SelectedServices)
{
    public readonly record struct ServiceVersion(string Service, string Version);

    public static ServiceVersionConfig DefaultConfig => new(
        new("User", "1.0"),
        new("Auth", "1.0"),
        new("Time", "1.0"),
        new("Leaderboard", "1.0"),
        new("Leaderboard", "1.1"),
        new("Leaderboard", "2.0"),
        new("ScoreSubmission", "1.0"),
        new("Reward", "1.0"),
        new("RemoteConfig", "1.0"),
        new("PublicUserState", "1.0"),
        new("PrivateUserState", "1.0"),
        new("Device", "1.0"),
        new("Blob", "1.0"),
        new("AWSServices", "1.0"),
        new("Messaging", "1.1"),
        new("Messaging", "1.2"),
        new("Messaging", "3.0"),
        new("Poll", "1.2"),
        new("Consent", "1.0"));
}
