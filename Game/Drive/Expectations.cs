using System.Globalization;
using System.IO.Enumeration;
using System.Text.Json.Nodes;

/// <summary>Implements the commands that compare values of `state` with expected or noted ones.</summary>
static class Expectations
{
    const string Noted = "noted";
    /// <summary>How many seconds a condition may take to become true.</summary>
    const double LongestWait = 5;
    /// <summary>Numbers are equal when they differ by less.</summary>
    const double Tolerance = 0.03;
    /// <summary>Notes are saved, for journeys that restart the program.</summary>
    const string StoredNotes = "driver_notes";

    public static void Add()
    {
        Driver.Add("expect", "expect PATH =|!=|<|>|has|lacks VALUE, where VALUE may be noted, noted+N or noted-N", Expect);
        Driver.Add("note", "note PATH", (words, _) => Task.FromResult<object?>(NoteValue(words.Word())));
    }

    static async Task<object?> Expect(DriverWords words, CancellationToken stop)
    {
        string path = words.Word(), relation = words.Word(), value = words.Rest();
        if (relation is not ("=" or "!=" or "<" or ">" or "has" or "lacks"))
            throw new DriverException($"\"{relation}\" can't be expected: {words.Usage}");
        var expected = value.StartsWith(Noted, StringComparison.Ordinal) ? Recall(path, value[Noted.Length..].Replace(" ", ""))
            : JsonValue.Create(value);
        double end = Clock.Now + LongestWait;
        while (!Holds(path, relation, expected, out string found))
        {
            if (Clock.Now > end) throw new DriverException($"{found} Expected: {relation} {StatePath.Show(expected)}.");
            await Loop.NextFrame(stop);
        }
        if (path == "journal") Warnings.Forget(line => AreEqual(line, expected));
        return null;
    }

    /// <summary>A missing value doesn't fail at once, because it may still appear.</summary>
    static bool Holds(string path, string relation, JsonNode? expected, out string found)
    {
        try
        {
            var value = StatePath.Read(path);
            found = $"{path} is {StatePath.Show(value)}.";
            return relation switch
            {
                "=" => AreEqual(value, expected),
                "!=" => !AreEqual(value, expected),
                "has" => Has(value, expected),
                "lacks" => !Has(value, expected),
                "<" => Number(value) < Number(expected),
                _ => Number(value) > Number(expected),
            };
        }
        catch (DriverException error)
        {
            found = error.Message;
            return false;
        }
    }

    /// <summary>The expected text may contain * as a wildcard.</summary>
    static bool AreEqual(JsonNode? one, JsonNode? other)
    {
        if (one is JsonArray list && other is JsonArray otherList)
            return list.Count == otherList.Count && list.Zip(otherList).All(pair => AreEqual(pair.First, pair.Second));
        if (!double.IsNaN(Number(one)) && !double.IsNaN(Number(other))) return Math.Abs(Number(one) - Number(other)) < Tolerance;
        return Text(one) == Text(other) || FileSystemName.MatchesSimpleExpression(Text(other), Text(one), ignoreCase: false);
    }

    /// <summary>Whether a list contains the entry, a text the part, or an object the key.</summary>
    static bool Has(JsonNode? value, JsonNode? expected) => value switch
    {
        JsonArray list => list.Any(entry => AreEqual(entry, expected) || StatePath.IsCalled(entry, Text(expected))),
        JsonObject thing => thing.ContainsKey(Text(expected)),
        _ => Text(value).Contains(Text(expected), StringComparison.Ordinal),
    };

    /// <summary>Returns NaN for everything that isn't a number.</summary>
    static double Number(JsonNode? value) =>
        double.TryParse(Text(value), NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : double.NaN;

    static string Text(JsonNode? value) =>
        value is JsonValue plain && plain.TryGetValue(out string? text) ? text : StatePath.Show(value);

    static string NoteValue(string path)
    {
        var notes = Notes();
        var value = StatePath.Read(path);
        notes[path] = value?.DeepClone();
        Prefs.Set(StoredNotes, notes.ToJsonString(Driver.Json));
        Prefs.Save();
        return StatePath.Show(value);
    }

    static JsonNode? Recall(string path, string change)
    {
        if (!Notes().TryGetPropertyValue(path, out var value)) throw new DriverException($"{path} was not noted before.");
        if (change == "") return value;
        if (!double.TryParse(change, CultureInfo.InvariantCulture, out double difference) || double.IsNaN(Number(value)))
            throw new DriverException($"{StatePath.Show(value)} can't be changed by \"{change}\".");
        return Number(value) + difference;
    }

    static JsonObject Notes() => JsonNode.Parse(Prefs.Get(StoredNotes, "{}"))!.AsObject();
}
