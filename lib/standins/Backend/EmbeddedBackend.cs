using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvik.StandIns;

/// <summary>
/// A stand-in for the studio's backend that runs inside the game, without a network port. It verifies each call like a real server.
/// </summary>
public sealed partial class EmbeddedBackend : HttpMessageHandler
{
    /// <summary>A reserved domain that can't exist on the internet.</summary>
    public const string Address = "https://backend.invalid";
    const int InvalidSession = 1100, Unknown = 1000;

    readonly Lazy<BackendContent> m_content;
    readonly Lazy<BackendAccounts> m_accounts;
    readonly Func<DateTimeOffset> m_now;
    readonly string m_appKey;
    readonly byte[] m_signingKey;
    readonly Dictionary<string, BackendAccount> m_sessions = [];
    readonly HashSet<string> m_nonces = [];
    readonly object m_turn = new();
    readonly Dictionary<string, BackendFailure> m_failures = [];

    /// <param name="file">The file for accounts; null to keep them in memory only.</param>
    /// <param name="signingKey">The signing key, computed as in the client.</param>
    public EmbeddedBackend(Func<BackendContent> content, string? file, Func<DateTimeOffset> now, string appKey, byte[] signingKey)
    {
        (m_now, m_appKey, m_signingKey) = (now, appKey, signingKey);
        m_content = new(content);
        m_accounts = new(() => BackendAccounts.Read(file));
    }

    /// <summary>The paths of all calls so far.</summary>
    public List<string> Calls { get; } = [];

    /// <summary>The name of the consent document in use; empty for the first one.</summary>
    public string ConsentDocument { get; set; } = "";

    /// <summary>The player's answer to the consent document, "opt_in" or "rejected"; null if there is none.</summary>
    public string? ConsentActionOf(long user) => m_accounts.Value.Users.Find(one => one.Id == user)?.ConsentAction;

    /// <summary>
    /// Sends a sample message to one player. If the player had it before, it becomes unread again. Returns false if there is no such
    /// sample or player.
    /// </summary>
    public bool SendSample(long user, string name)
    {
        lock (m_turn)
        {
            if (!m_content.Value.Samples.TryGetValue(name, out var sample)) return false;
            if (m_accounts.Value.Users.Find(one => one.Id == user) is not { } to) return false;
            var message = (JsonObject)sample.DeepClone();
            message["starts"] = m_now().ToUnixTimeSeconds();
            message["expires"] ??= long.MaxValue;
            to.Messages.RemoveAll(one => $"{one["id"]}" == $"{message["id"]}");
            to.MessageMeta.Remove($"{message["id"]}");
            to.Messages.Add(message);
            Remember();
            return true;
        }
    }

    /// <summary>Changes the player's document, as another device would.</summary>
    public void SetState(long user, JsonObject data)
    {
        lock (m_turn)
        {
            if (m_accounts.Value.Users.Find(one => one.Id == user) is not { } owner) return;
            (owner.State, owner.StateVersion) = (data, owner.StateVersion + 1);
            Remember();
        }
    }

    /// <summary>Reads its files on another thread, so that the first call needn't wait for them.</summary>
    public void Prepare() => Beside.Start(() => (m_content.Value, m_accounts.Value));

    /// <param name="path">The path of the calls that fail; "*" for all.</param>
    public void SetFailure(string path, BackendFailure failure)
    {
        lock (m_turn) m_failures[path] = failure;
    }

    public void ClearFailures()
    {
        lock (m_turn) m_failures.Clear();
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        if (request.Method != HttpMethod.Post) return AnswerGet(request.RequestUri!);
        byte[] body = request.Content == null ? [] : await request.Content.ReadAsByteArrayAsync(cancellationToken);
        var (status, answer) = await Answer(request.RequestUri!.AbsolutePath, body,
            request.Headers.AcceptLanguage.FirstOrDefault()?.Value ?? "", cancellationToken);
        var content = new ByteArrayContent(answer);
        content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        return new((HttpStatusCode)status) { Content = content };
    }

    /// <summary>Answers a call; also used by tests that run the backend on a port.</summary>
    /// <param name="language">The preferred language of the client, such as "de".</param>
    public async Task<(int Status, byte[] Body)> Answer(string path, byte[] body, string language = "", CancellationToken stop = default)
    {
        BackendFailure? failure;
        lock (m_turn)
        {
            Calls.Add(path);
            failure = TakeFailure(path);
        }
        switch (failure?.Kind)
        {
            case BackendFailure.Kinds.NoAnswer: await Task.Delay(Timeout.Infinite, stop); break;
            case BackendFailure.Kinds.Late: await Task.Delay(failure.Code, stop); break;
            case BackendFailure.Kinds.Offline: throw new HttpRequestException("There is no network.");
            case BackendFailure.Kinds.Status: return (failure.Code, "<html>Something broke.</html>"u8.ToArray());
            case BackendFailure.Kinds.BadJson: return (200, "{\"user\":"u8.ToArray());
            case BackendFailure.Kinds.Error: return (200, Bytes(Refusal(failure.Code, "It was set to fail.")));
        }
        lock (m_turn)
        {
            var answer = Answer(path, body);
            m_content.Value.Translate(answer, language);
            return (200, Bytes(answer));
        }
    }

    static byte[] Bytes(JsonObject answer) => Encoding.UTF8.GetBytes(answer.ToJsonString());

    static JsonObject Refusal(int code, string message) => new() { ["error"] = new JsonObject { ["code"] = code, ["message"] = message } };

    BackendFailure? TakeFailure(string path)
    {
        string key = m_failures.ContainsKey(path) ? path : "*";
        if (!m_failures.TryGetValue(key, out var failure)) return null;
        if (failure.Times > 0 && --failure.Times == 0) m_failures.Remove(key);
        return failure;
    }

    JsonObject Answer(string path, byte[] body)
    {
        JsonObject message;
        try
        {
            using var document = JsonDocument.Parse(body);
            var root = document.RootElement;
            if (root.GetProperty("key").GetString() != m_appKey) return Refusal(Unknown, "The key is unknown.");
            string signed = root.GetProperty("msg").GetRawText();
            byte[] hash = HMACSHA1.HashData(m_signingKey, Encoding.UTF8.GetBytes(signed));
            if (root.GetProperty("hash").GetString() != Convert.ToHexStringLower(hash)) return Refusal(Unknown, "The signature is wrong.");
            message = JsonNode.Parse(signed)!.AsObject();
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            return Refusal(Unknown, "The request is invalid.");
        }
        // Protects against copies of an earlier call.
        if (!m_nonces.Add(Text(message, "nonce"))) return Refusal(Unknown, "The call was sent before.");
        var user = m_sessions.GetValueOrDefault(Text(message, "session_id"));
        return AnswerWithoutLogin(path, message)
            ?? (user == null ? Refusal(InvalidSession, "Nobody is logged in.") : AnswerUser(path, message, user))
            ?? Refusal(Unknown, $"There is nothing at {path}.");
    }

    static string Text(JsonNode? node, string key) =>
        node is JsonObject map && map[key] is JsonValue value && value.TryGetValue(out string? text) ? text : "";

    /// <summary>Saves at once, in case the game ends. Requests are answered on another thread, so the game doesn't wait for this.</summary>
    void Remember() => m_accounts.Value.Write();
}
