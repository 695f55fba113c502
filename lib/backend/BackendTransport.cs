namespace Quorvik.Backend;

/// <summary>The line to the backend: the one inside the game, or a real one.</summary>
public static class BackendTransport
{
    static HttpMessageInvoker? s_client;

    public static HttpMessageInvoker Client => s_client ??= new(new SocketsHttpHandler { AllowAutoRedirect = false });

    /// <summary>From now on this handler answers, whatever the address.</summary>
    public static void Embed(HttpMessageHandler backend) => s_client = new(backend);

    [AtStart]
    static void Reset() => s_client = null;
}
