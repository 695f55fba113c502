using System.Net;
using System.Text.Json.Nodes;

namespace Quorvik.Platform;

// A word for the studio's other games, for who has come ten times, until she has closed it.
public sealed partial class EmbeddedBackend
{
    const string Promotions = "/xpromo/";
    const int FirstSession = 10, Promotion = 1;

    HttpResponseMessage AnswerGet(Uri address)
    {
        // It has no files to fetch.
        if (address.AbsolutePath != Promotions) return new(HttpStatusCode.NotFound) { Content = new ByteArrayContent([]) };
        var query = address.Query.TrimStart('?').Split('&').Select(static pair => pair.Split('=', 2)).Where(static pair => pair.Length == 2)
            .ToLookup(static pair => pair[0], static pair => pair[1]);
        lock (m_turn)
            if (m_failures.ContainsKey(Promotions))
                return new(HttpStatusCode.ServiceUnavailable) { Content = new ByteArrayContent([]) };
        bool isWanted = Number("sessions") >= FirstSession && Number("last_id") != Promotion;
        var answer = new JsonObject
        {
            ["ResponseObject"] = isWanted ? new JsonObject { ["id"] = Promotion, ["url"] = $"{Address}/promotion" } : null,
        };
        return new(HttpStatusCode.OK) { Content = new ByteArrayContent(Bytes(answer)) };

        int Number(string key) => int.TryParse(query[key].FirstOrDefault(), out int number) ? number : 0;
    }
}
