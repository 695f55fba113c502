using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Backend;

/// <summary>Sends signed requests to one server, and repeats them as long as the error handler asks for it.</summary>
public abstract class ARequestManager<TError> : IDisposable where TError : struct, Enum
{
    public const string HEADER_HASH = "rhash", HEADER_NONCE = "nonce", SEQUENCE_ID = "sequence-id";
    public const int MAX_TIMEOUT_INCREASES = 10;
    const int NonceLength = 32;
    const float TimeoutIncrease = 0.5f;

    protected HMAC m_hasher;

    readonly IRequestErrorHandler<TError> m_errorHandler;
    readonly ResponseHandlerRegistry<TError> m_responseHandler;
    readonly List<Request> m_inflightRequests = [];
    readonly HttpMessageInvoker m_client;
    readonly byte[] m_controlBytes;
    string m_gameServerURL;

    /// <param name="controlBytes">Combined with the secret to sign requests; the backend has the same bytes.</param>
    protected ARequestManager(string gameServerURL, byte[] appSecret, byte[] controlBytes, IRequestErrorHandler<TError> errorHandler,
        ResponseHandlerRegistry<TError> responseHandler, HttpMessageInvoker client)
    {
        (m_gameServerURL, m_errorHandler, m_responseHandler, m_client) = (gameServerURL, errorHandler, responseHandler, client);
        m_controlBytes = controlBytes;
        m_hasher = GetHasher(appSecret, ControlBytes);
    }

    public enum HttpMethod { GET, POST, PUT, PATCH, CREATE, DELETE, HEAD }

    /// <summary>The timeout of the first attempt in seconds; later attempts may take longer.</summary>
    public float RequestTimeout { get; set; } = 1;
    protected virtual byte[] ControlBytes => m_controlBytes;

    /// <param name="appSecret">Null keeps the current key.</param>
    public void UpdateServerConfig(string gameServerURL, byte[]? appSecret)
    {
        m_gameServerURL = gameServerURL;
        if (appSecret != null) m_hasher = GetHasher(appSecret, ControlBytes);
    }

    public Task<IResponse<TError>?> PostAsync(Request request) => SendRequestAsync(HttpMethod.POST, request);

    /// <summary>Returns null if the request is marked OneAtATime and the same one is still running.</summary>
    public async Task<IResponse<TError>?> SendRequestAsync(HttpMethod method, Request request)
    {
        if (request.Flags.HasFlag(Request.Options.OneAtATime) && m_inflightRequests.Exists(other => other.URL == request.URL)) return null;
        m_inflightRequests.Add(request);
        try
        {
            for (int attempt = 0; ; attempt++)
            {
                int timeout = TimeoutOf(attempt);
                Log.Info(LogID.SERVER_API, "Attempt #{0} for {1} (Timeout: {2}s)", attempt + 1, request.URL, timeout);
                var webRequest = CreateWebRequest(method, request, timeout);
                bool timedOut = await request.BeginAsync(webRequest, m_client);
                var response = m_responseHandler.HandleResponse(webRequest, timedOut, request.RunTime);
                var answer = await m_errorHandler.HandleRequestErrorsAsync(request, response);
                if (!request.Flags.HasFlag(Request.Options.KeepWebRequest)) request.Dispose();
                switch (answer)
                {
                    case ErrorResponses.Retry: continue;
                    case ErrorResponses.Continue: response.Complete(); return response;
                    case ErrorResponses.Fatal: response.Abort(); return response;
                    default: return null;
                }
            }
        }
        finally { m_inflightRequests.Remove(request); }
    }

    public WebRequest CreateWebRequest(HttpMethod method, Request request, int timeoutSeconds)
    {
        string nonce = CreateRandomNonce(NonceLength);
        byte[] nonceBytes = Encoding.UTF8.GetBytes(nonce);
        var webRequest = new WebRequest(method.ToString(), m_gameServerURL + request.URL, timeoutSeconds);
        byte[] hashInput;
        if (method is HttpMethod.GET or HttpMethod.DELETE or HttpMethod.HEAD)
        {
            var url = new StringBuilder(webRequest.Url).Append('?');
            BuildQueryString(request.RequestData, url);
            webRequest.Url = url.ToString();
            hashInput = [.. Encoding.UTF8.GetBytes(webRequest.Url[m_gameServerURL.Length..]), .. nonceBytes];
        }
        else webRequest.Body = CreateRequestBody(request, nonce, nonceBytes, out hashInput);
        webRequest.Headers[HEADER_NONCE] = nonce;
        webRequest.Headers[HEADER_HASH] = CreateRequestHash(hashInput);
        foreach (var (name, value) in ConstructRequestHeaders(request)) webRequest.Headers[name] = value;
        return webRequest;
    }

    public string CreateRequestHash(byte[] bytes) => Convert.ToHexStringLower(m_hasher.ComputeHash(bytes));

    /// <summary>Returns hexadecimal digits, two per byte. No byte is zero.</summary>
    public static string CreateRandomNonce(int length)
    {
        Span<byte> bytes = stackalloc byte[length];
        for (int i = 0; i < length; i++) bytes[i] = (byte)RandomNumberGenerator.GetInt32(1, 256);
        return Convert.ToHexStringLower(bytes);
    }

    /// <summary>The builder contains the address, ending with a question mark, which is removed if there are no arguments.</summary>
    public static bool BuildQueryString(IReadOnlyDictionary<string, object?> arguments, StringBuilder builder)
    {
        foreach (var (key, value) in arguments)
            builder.Append(Uri.EscapeDataString(key)).Append('=')
                .Append(Uri.EscapeDataString(Convert.ToString(value, CultureInfo.InvariantCulture) ?? "")).Append('&');
        builder.Length--;
        return builder.Length > 0;
    }

    public void Dispose()
    {
        m_hasher.Dispose();
        GC.SuppressFinalize(this);
    }

    protected virtual byte[] CreateRequestBody(Request request, string nonce, byte[] nonceBytes, out byte[] hashInput)
    {
        byte[] body = JSON.SerialiseToUtf8(request.RequestData, disableCharacterReEncoding: true);
        hashInput = [.. body, .. nonceBytes];
        return body;
    }

    protected virtual Dictionary<string, string> ConstructRequestHeaders(Request request) => new()
    {
        ["content-type"] = IResponse<TError>.Json,
        ["game-version"] = Parameters.AppVersion is { Length: > 0 } version ? version : "1.0",
        [SEQUENCE_ID] = request.SequenceId.ToString(CultureInfo.InvariantCulture),
    };

    protected virtual HMAC GetHasher(byte[] secret, byte[] controlBytes) => new HMACSHA256(MixKey(secret, controlBytes));

    /// <summary>The key has the length of the secret; bytes beyond the control bytes are zero.</summary>
    protected static byte[] MixKey(byte[] secret, byte[] controlBytes)
    {
        byte[] key = new byte[secret.Length];
        for (int i = 0; i < key.Length && i < controlBytes.Length; i++) key[i] = (byte)(secret[i] ^ controlBytes[i]);
        return key;
    }

    int TimeoutOf(int attempt) =>
        (int)MathF.Ceiling(RequestTimeout + RequestTimeout * TimeoutIncrease * Math.Min(attempt, MAX_TIMEOUT_INCREASES));
}
