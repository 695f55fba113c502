using System.Net;
using System.Text.Json.Nodes;

namespace Quorvik.StandIns;

// Answers requests for advertisements of the studio's other games. There are none, so the answer is empty, except for one that tests can
// switch on.
public sealed partial class EmbeddedBackend
{
    const string Promotions = "/xpromo/";
    const int Promotion = 1;

    /// <summary>For tests and the driver.</summary>
    public bool HasPromotion { get; set; }

    HttpResponseMessage AnswerGet(Uri address)
    {
        // The embedded backend has no other files.
        if (address.AbsolutePath != Promotions) return new(HttpStatusCode.NotFound) { Content = new ByteArrayContent([]) };
        var query = address.Query.TrimStart('?').Split('&').Select(static pair => pair.Split('=', 2)).Where(static pair => pair.Length == 2)
            .ToLookup(static pair => pair[0], static pair => pair[1]);
        lock (m_turn)
            if (m_failures.ContainsKey(Promotions))
                return new(HttpStatusCode.ServiceUnavailable) { Content = new ByteArrayContent([]) };
        bool isWanted = HasPromotion && query["last_id"].FirstOrDefault() != $"{Promotion}";
        var answer = new JsonObject
        {
            ["ResponseObject"] = isWanted ? new JsonObject { ["id"] = Promotion, ["url"] = $"{Address}/promotion" } : null,
        };
        return new(HttpStatusCode.OK) { Content = new ByteArrayContent(Bytes(answer)) };
    }
}
