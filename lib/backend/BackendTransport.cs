namespace Quorvik.Backend;

/// <summary>The line to the backend: the one inside the game, or a real one.</summary>
public static class BackendTransport
{
    static HttpMessageInvoker? s_client;
    static bool s_isEmbedded;

    public static HttpMessageInvoker Client => s_client ??= new(new SocketsHttpHandler { AllowAutoRedirect = false });

    /// <summary>From now on this handler answers, whatever the address.</summary>
    public static void Embed(HttpMessageHandler backend) => (s_client, s_isEmbedded) = (new(backend), true);

    /// <summary>Nobody on the way may change what is fetched; this machine itself is trusted.</summary>
    internal static bool MayFetch(string url) => s_isEmbedded
        || Uri.TryCreate(url, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttps || address.IsLoopback);

    [AtStart]
    static void Reset() => (s_client, s_isEmbedded) = (null, false);
}
