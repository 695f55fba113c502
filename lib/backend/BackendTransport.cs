namespace Quorvik.Backend;

/// <summary>The HTTP client for the backend: either the one built into the game, or a real server.</summary>
public static class BackendTransport
{
    static HttpMessageInvoker? s_client;

    public static HttpMessageInvoker Client => s_client ??= new(new SocketsHttpHandler { AllowAutoRedirect = false });

    /// <summary>Sends all following requests to this handler, whatever their address.</summary>
    public static void Embed(HttpMessageHandler backend) => s_client = new(backend);

    [AtStart]
    static void Reset() => s_client = null;
}
