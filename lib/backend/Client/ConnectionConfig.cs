using System.Text;

namespace Quorvik.Backend;

/// <summary>Which backend the game talks to, and by what it is known there.</summary>
public sealed record ConnectionConfig
{
    public string Name { get; init; } = "ConnectionConfig";
    /// <summary>Known to everybody; the secret is not.</summary>
    public string AppKey { get; init; } = "ashgrove-dale";
    public byte[] AppSecretBytes { get; init; } = Encoding.ASCII.GetBytes("meadow-and-morning");
    /// <summary>Mixed into the signing key; the backend has the same. The first are for calls of a plain server.</summary>
    public byte[] PlainControlBytes { get; init; } = new byte[16];
    public byte[] ControlBytes { get; init; } = Encoding.ASCII.GetBytes("hazel-and-pimsy!");
    /// <summary>Empty for the backend inside the game.</summary>
    public string ServerURL { get; set; } = "";
    /// <summary>Where a newer version of the game can be had.</summary>
    public string StoreURL { get; init; } = "";

    /// <summary>The backend may lead elsewhere, but never to where the player's token could be read on the way.</summary>
    public bool MayLeadTo(string address) => Uri.TryCreate(address, UriKind.Absolute, out var url)
        && (url.Scheme == Uri.UriSchemeHttps || IsWithinThisMachine(address) && IsWithinThisMachine(ServerURL));

    /// <param name="fullName">"production" instead of "prod".</param>
    public string GetEnvironmentName(bool fullName)
    {
        string host = Uri.TryCreate(ServerURL, UriKind.Absolute, out var url) ? url.Host.ToLowerInvariant() : "";
        return host.Contains("test") ? "test"
            : host.Contains("staging") ? "staging"
            : host.Contains("prod") ? fullName ? "production" : "prod"
            : "unknown";
    }

    static bool IsWithinThisMachine(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var url) && url is { Scheme: "http", IsLoopback: true };
}
