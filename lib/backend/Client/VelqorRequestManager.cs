using System.Security.Cryptography;
using System.Text;
using Quorvik.Core;
using Quorvik.Localisation;

namespace Quorvik.Backend;

/// <summary>Adds the envelope and the signature that the studio's backend expects to each request.</summary>
public sealed class VelqorRequestManager(string gameServerURL, ConnectionConfig config, IRequestErrorHandler<Error> errorHandler,
    HttpMessageInvoker client)
    : ARequestManager<Error>(gameServerURL, config.AppSecretBytes, config.ControlBytes, errorHandler,
        new VelqorResponseHandlerRegistry(), client)
{
    public const string SESSION_HEADER = "session_id", LANGUAGE_ACCEPT_HEADER = "Accept-Language";

    UserService? m_userService;

    /// <summary>Empty if no language is set.</summary>
    public static string LanguageAcceptHeader =>
        LocalisationManager.Exists ? LocalisationManager.Instance.CurrentLanguageDetails?.AcceptHeader ?? "" : "";

    public static string GetAppVersion() => Parameters.AppVersion == Parameters.UnknownParamString ? "1.0" : Parameters.AppVersion;

    protected override byte[] CreateRequestBody(Request request, string nonce, byte[] nonceBytes, out byte[] hashInput)
    {
        if (request.Flags.HasFlag(Request.Options.RequireAuth))
        {
            m_userService ??= CoreObjectManager.ServiceManager?.GetService<UserService>();
            if (m_userService is not { IsCurrentUserAuthenticated: true, CurrentUser: { } user })
                throw new OperationCanceledException("Authorisation required for request but user is not authenticated.");
            request.SetArgument(SESSION_HEADER, user.SessionID);
        }
        hashInput = [];
        if (request.Flags.HasFlag(Request.Options.ImplementationDefined1)) return Write(request.RequestData);
        request.SetArgument("app_version", GetAppVersion());
        request.SetArgument("nonce", nonce);
        hashInput = Write(request.RequestData);
        return Write(new OrderedDictionary<string, object?>
        {
            ["msg"] = request.RequestData, ["key"] = config.AppKey, ["hash"] = CreateRequestHash(hashInput),
        });
    }

    protected override Dictionary<string, string> ConstructRequestHeaders(Request request)
    {
        var headers = base.ConstructRequestHeaders(request);
        if (LanguageAcceptHeader is { Length: > 0 } language) headers[LANGUAGE_ACCEPT_HEADER] = language;
        return headers;
    }

    protected override HMAC GetHasher(byte[] secret, byte[] controlBytes) =>
        new HMACSHA1(Encoding.ASCII.GetBytes(Convert.ToHexStringLower(MixKey(secret, controlBytes))));

    static byte[] Write(object value) => JSON.SerialiseToUtf8(value, disableCharacterReEncoding: true);
}
