using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvik.StandIns;

/// <summary>
/// The content that the embedded backend has for all players: settings, events, messages, and words that are not allowed in names.
/// </summary>
public sealed class BackendContent
{
    public static readonly JsonSerializerOptions Json = new()
    {
        PropertyNameCaseInsensitive = true, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
    };

    public List<JsonObject> Resources { get; init; } = [];
    public List<Scheduled> Events { get; init; } = [];
    public List<Scheduled> Messages { get; init; } = [];
    /// <summary>Messages whose time depends on the age of each player's account.</summary>
    public List<Scheduled> Letters { get; init; } = [];
    /// <summary>Messages that only tests and developers send, by name.</summary>
    public Dictionary<string, JsonObject> Samples { get; init; } = [];
    /// <summary>The consent documents by name. The first one is used for players without a specific region.</summary>
    public OrderedDictionary<string, JsonObject> Consents { get; init; } = [];
    public List<string> RefusedWords { get; init; } = [];
    /// <summary>The texts by language ("en") and key; all other content only contains the keys.</summary>
    public Dictionary<string, Dictionary<string, string>> Texts { get; init; } = [];

    public static BackendContent Read(string text) => JsonSerializer.Deserialize<BackendContent>(text, Json) ?? new();

    /// <summary>Replaces the keys in an answer with texts; English is used if a translation is missing.</summary>
    public void Translate(JsonNode? answer, string language)
    {
        if (answer is JsonArray all)
            for (int i = 0; i < all.Count; i++)
                if (TextOf(all[i], language) is { } text) all[i] = text;
                else Translate(all[i], language);
        if (answer is not JsonObject map) return;
        foreach (string name in map.Select(entry => entry.Key).ToArray())
            if (TextOf(map[name], language) is { } text) map[name] = text;
            else Translate(map[name], language);
    }

    /// <summary>Replaces every letter of a forbidden word. Only whole words count, in upper or lower case.</summary>
    public string Purify(string sentence, char replacement)
    {
        char[] result = sentence.ToCharArray();
        for (int from = 0; from < sentence.Length;)
        {
            int to = from;
            while (to < sentence.Length && IsInWord(sentence[to])) to++;
            if (RefusedWords.Contains(sentence[from..to], StringComparer.OrdinalIgnoreCase))
                Array.Fill(result, replacement, from, to - from);
            from = to + 1;
        }
        return new(result);
    }

    /// <summary>Thai vowels and tone marks don't count as letters.</summary>
    static bool IsInWord(char one) => char.IsLetterOrDigit(one) || char.GetUnicodeCategory(one) == UnicodeCategory.NonSpacingMark;

    string? TextOf(JsonNode? node, string language)
    {
        if (node is not JsonValue value || !value.TryGetValue(out string? key)) return null;
        return Texts.GetValueOrDefault(language)?.GetValueOrDefault(key) ?? Texts.GetValueOrDefault("en")?.GetValueOrDefault(key);
    }
}

/// <summary>Content with a time: fixed dates, regular repetitions, or a day after the creation of the player's account.</summary>
public sealed class Scheduled
{
    const double DaysOfWeek = 7;
    const long NumbersBetweenTurns = 1000;
    static readonly string[] s_numbers = ["id", "event_id"];

    public JsonObject Content { get; init; } = [];
    public DateTimeOffset? From { get; init; }
    public DateTimeOffset? To { get; init; }
    /// <summary>Repeats the content every this many weeks, beginning with the first date.</summary>
    public int EveryWeeks { get; init; }
    /// <summary>The day after the creation of the account, beginning with 1.</summary>
    public int Day { get; init; }
    /// <summary>The duration in days; 0 for no end.</summary>
    public double ForDays { get; init; }
    /// <summary>Added to ForDays.</summary>
    public double ForHours { get; init; }

    /// <summary>Returns the current repetition, or the next one.</summary>
    public (DateTimeOffset From, DateTimeOffset To) Times(DateTimeOffset now, DateTimeOffset accountMade)
    {
        if (Day > 0) return Lasting(accountMade.AddDays(Day - 1));
        var first = From ?? DateTimeOffset.UnixEpoch;
        if (EveryWeeks <= 0) return To is { } end ? (first, end) : Lasting(first);
        double turn = EveryWeeks * DaysOfWeek, since = (now - first).TotalDays;
        var start = since < 0 ? first : first.AddDays(Math.Floor(since / turn) * turn);
        return now < Lasting(start).To ? Lasting(start) : Lasting(start.AddDays(turn));
    }

    /// <summary>Each repetition is new content, so it gets other ids.</summary>
    public JsonObject ContentFrom(DateTimeOffset start)
    {
        var content = (JsonObject)Content.DeepClone();
        if (EveryWeeks <= 0) return content;
        long turn = (long)Math.Round((start - (From ?? DateTimeOffset.UnixEpoch)).TotalDays / (EveryWeeks * DaysOfWeek));
        foreach (string number in s_numbers)
            if (content[number] is JsonValue value) content[number] = value.GetValue<long>() + turn * NumbersBetweenTurns;
        if (content["guid"] is JsonValue name) content["guid"] = $"{name}-{turn}";
        return content;
    }

    (DateTimeOffset From, DateTimeOffset To) Lasting(DateTimeOffset from) =>
        (from, ForDays > 0 ? from.AddDays(ForDays).AddHours(ForHours) : DateTimeOffset.MaxValue);
}
