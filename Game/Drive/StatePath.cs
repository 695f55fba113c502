using System.Globalization;
using System.Text.Json.Nodes;

/// <summary>
/// Finds a value in the answer to `state` by its path: "horse.speed", "horse.position.0", "windows.count", "horses.Hazel.level".
/// </summary>
static class StatePath
{
    public static JsonNode? Read(string path)
    {
        string[] steps = path.Split('.');
        var at = Driver.State(steps[0]);
        for (int i = 1; i < steps.Length; i++) at = Step(at, steps[i], string.Join('.', steps[..i]));
        return at;
    }

    static JsonNode? Step(JsonNode? from, string step, string path)
    {
        if (from is JsonArray list)
        {
            if (step == "count") return list.Count;
            if (int.TryParse(step, CultureInfo.InvariantCulture, out int number) && number >= 0 && number < list.Count) return list[number];
            return list.FirstOrDefault(entry => IsCalled(entry, step))
                ?? throw new DriverException($"{path} has no entry {step}: {list.ToJsonString(Driver.Json)}");
        }
        if (from is not JsonObject thing) throw new DriverException($"{path} has no {step}; it is {Show(from)}.");
        return thing.TryGetPropertyValue(step, out var value)
            ? value
            : throw new DriverException($"{path} has no {step}. It has: {string.Join(", ", thing.Select(pair => pair.Key))}.");
    }

    /// <summary>A list entry can be found by any of its text values, such as its name or ID.</summary>
    public static bool IsCalled(JsonNode? entry, string name) =>
        entry is JsonObject thing
            && thing.Any(pair => pair.Value is JsonValue value && value.TryGetValue(out string? text) && text == name);

    public static string Show(JsonNode? value) => value?.ToJsonString(Driver.Json) ?? "null";
}
