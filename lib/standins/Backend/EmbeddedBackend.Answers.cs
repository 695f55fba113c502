using System.Globalization;
using System.Text.Json.Nodes;

namespace Quorvik.StandIns;

/// <summary>Creates the answer to each call.</summary>
partial class EmbeddedBackend
{
    const int UserStateTooBig = 30002, LargestState = 1 << 20;

    /// <summary>Returns null for calls that require a logged-in player.</summary>
    JsonObject? AnswerWithoutLogin(string path, JsonObject message) => path switch
    {
        "/handshake" => new() { ["address"] = Address },
        "/time" => new() { ["utc"] = m_now().ToUnixTimeSeconds() },
        "/user/login/create" => Create(),
        "/user/login/login" => Login(Text(message["login"], "token")),
        "/remote_app_config/v2/get" => new() { ["resources"] = Copies(m_content.Value.Resources) },
        _ => null,
    };

    JsonObject? AnswerUser(string path, JsonObject message, BackendAccount user) => path switch
    {
        "/user/alias" => ChangeAlias(message, user),
        "/user/login/friendslist" => new() { ["friends"] = new JsonArray() },
        "/user/state/load" => new() { ["state"] = StateOf(user) },
        "/user/state/update" or "/user/state/resolve" => UpdateState(message, user),
        "/device/set" => SetDevice(message, user),
        "/device/register/apn" => [],
        "/event/v1/ids/get" => new() { ["events"] = Events(message["ids"] as JsonArray, user) },
        "/event/v1/hashes/valid" => ChangedEvents(message["hashes"] as JsonObject, user),
        "/consent/v1/check" => Consent(user),
        "/consent/v1/update" => UpdateConsent(message, user),
        "/purify/v1/string" => Purify(message),
        "/inbox/v3/get" => new()
        {
            ["app"] = new JsonArray([.. Running(m_content.Value.Messages, user)]),
            ["user"] = new JsonArray([.. OwnMessages(user)]),
            ["alliance"] = new JsonArray(),
        },
        "/inbox/v3/update" => UpdateMessage(message, user),
        _ => null,
    };

    JsonObject Create()
    {
        string token = Guid.NewGuid().ToString("N");
        var user = m_accounts.Value.Make(token, m_now());
        Remember();
        return new() { ["user"] = Describe(user, token) };
    }

    /// <summary>An unknown token belongs to a player whose account was lost, so a new one is created.</summary>
    JsonObject Login(string token)
    {
        if (token.Length == 0) return Refusal(50001, "There is no token.");
        var user = m_accounts.Value.Find(token);
        if (user == null)
        {
            user = m_accounts.Value.Make(token, m_now());
            Remember();
        }
        string session = Guid.NewGuid().ToString("N");
        m_sessions[session] = user;
        return new() { ["login"] = new JsonObject { ["user"] = Describe(user, token), ["session_id"] = session } };
    }

    static JsonObject Describe(BackendAccount user, string token) => new()
    {
        ["id"] = user.Id,
        ["name"] = "",
        ["alias"] = user.Alias,
        ["hasapp"] = true,
        ["services"] = new JsonArray(new JsonObject
        {
            ["type"] = "guid", ["id"] = user.Id.ToString(CultureInfo.InvariantCulture), ["token"] = token, ["primary"] = true,
        }),
    };

    JsonObject ChangeAlias(JsonObject message, BackendAccount user)
    {
        user.Alias = Text(message, "alias");
        Remember();
        return new() { ["alias"] = user.Alias };
    }

    static JsonObject StateOf(BackendAccount user) => user.State == null ? []
        : new() { ["version"] = user.StateVersion.ToString(CultureInfo.InvariantCulture), ["data"] = user.State.DeepClone() };

    /// <summary>An update is only accepted if it is based on the current version.</summary>
    JsonObject UpdateState(JsonObject message, BackendAccount user)
    {
        var sent = message["state"] as JsonObject;
        if (sent?["data"] is not JsonObject data) return Refusal(Unknown, "There is no state.");
        if (data.ToJsonString().Length > LargestState) return Refusal(UserStateTooBig, "The state is too big.");
        if (user.State != null && Text(sent, "version") != user.StateVersion.ToString(CultureInfo.InvariantCulture))
            return new() { ["conflict"] = StateOf(user) };
        (user.State, user.StateVersion) = (data.DeepClone(), user.StateVersion + 1);
        Remember();
        return new() { ["state"] = new JsonObject { ["version"] = user.StateVersion.ToString(CultureInfo.InvariantCulture) } };
    }

    JsonObject SetDevice(JsonObject message, BackendAccount user)
    {
        user.Device = new() { ["type"] = Text(message, "device_type"), ["os"] = Text(message, "os_version") };
        Remember();
        return [];
    }

    JsonArray Events(JsonArray? ids, BackendAccount user) =>
        [.. EventsOf(user).Where(one => ids?.Any(id => id?.GetValue<long>() == one["id"]?.GetValue<long>()) == true)];

    JsonObject ChangedEvents(JsonObject? hashes, BackendAccount user)
    {
        var known = EventsOf(user).ToDictionary(one => one["id"]!.ToString(), one => Text(one, "hash"));
        var changed = new JsonArray();
        foreach (var (id, hash) in hashes ?? [])
            if (known.TryGetValue(id, out string? now) && now != hash?.GetValue<string>())
                changed.Add(long.Parse(id, CultureInfo.InvariantCulture));
        return new() { ["changed_hashes"] = changed };
    }

    IEnumerable<JsonObject> EventsOf(BackendAccount user) => m_content.Value.Events.Select(one =>
    {
        var (from, to) = one.Times(m_now(), user.Made);
        var content = one.ContentFrom(from);
        (content["start_time"], content["end_time"]) = (from.ToUnixTimeSeconds(), to.ToUnixTimeSeconds());
        // Each repetition of an event needs its own hash.
        content["hash"] = FormattableString.Invariant($"{Text(content, "hash")}{from.ToUnixTimeSeconds()}");
        return content;
    });

    JsonObject Consent(BackendAccount user)
    {
        var consents = m_content.Value.Consents;
        var chosen = consents.GetValueOrDefault(ConsentDocument) ?? consents.Values.FirstOrDefault();
        if (chosen?.DeepClone() is not JsonObject document) return [];
        document["status"] = user.ConsentStatus;
        if (user.ConsentAction != null) document["action"] = user.ConsentAction;
        return document;
    }

    JsonObject UpdateConsent(JsonObject message, BackendAccount user)
    {
        (user.ConsentStatus, user.ConsentAction) = ("completed", Text(message, "action"));
        Remember();
        return [];
    }

    JsonObject Purify(JsonObject message) => new()
    {
        ["purified_string"] = m_content.Value.Purify(Text(message, "sentence"),
            Text(message, "replacement_char") is [var mark, ..] ? mark : '*'),
    };

    /// <summary>Returns only the messages whose time has come and not ended.</summary>
    IEnumerable<JsonObject> Running(IEnumerable<Scheduled> messages, BackendAccount user)
    {
        var now = m_now();
        foreach (var one in messages)
        {
            var (from, to) = one.Times(now, user.Made);
            if (now < from || now >= to) continue;
            var content = one.ContentFrom(from);
            content["starts"] = from.ToUnixTimeSeconds();
            content["expires"] = to == DateTimeOffset.MaxValue ? long.MaxValue : to.ToUnixTimeSeconds();
            yield return WithMarks(content, user);
        }
    }

    IEnumerable<JsonObject> OwnMessages(BackendAccount user) =>
        Running(m_content.Value.Letters, user).Concat(user.Messages.Select(one => WithMarks((JsonObject)one.DeepClone(), user)));

    static JsonObject WithMarks(JsonObject content, BackendAccount user)
    {
        if (user.MessageMeta.TryGetValue($"{content["id"]}", out var meta) && meta != null)
            content["message_meta"] = new JsonObject { ["json_data"] = meta.DeepClone() };
        return content;
    }

    JsonObject UpdateMessage(JsonObject message, BackendAccount user)
    {
        user.MessageMeta[$"{message["message_id"]}"] = message["json_data"]?.DeepClone();
        Remember();
        return [];
    }

    static JsonArray Copies(IEnumerable<JsonObject> all) => [.. all.Select(one => one.DeepClone())];
}
