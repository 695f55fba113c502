using System.Collections.Concurrent;
using System.Text.Json;

/// <summary>Access to the game's tables and texts.</summary>
sealed partial class SummerPlayer
{
    const string ObjectiveTables = "*ObjectiveTable.json";

    static readonly ConcurrentDictionary<string, JsonElement[]> s_tables = new();

    static JsonElement[] Table(string name) => s_tables.GetOrAdd(name, static name => [.. Read($"tables/{name}").EnumerateArray()]);

    /// <summary>Returns the type of a task, and its row in the table.</summary>
    static (string Kind, JsonElement Row) Objective(string task)
    {
        foreach (string file in Directory.GetFiles(Path.Combine(Journey.Root, "content/tables"), ObjectiveTables).Order())
        {
            string table = Path.GetFileNameWithoutExtension(file);
            foreach (var row in Table(table))
                if (Text(row, "id") == task) return (table[..^"ObjectiveTable".Length], row);
        }
        throw new JourneyException($"There is no task {task}.");
    }

    /// <summary>Returns a text in English.</summary>
    static string Words(string key) => Directory.GetFiles(Path.Combine(Journey.Root, "content/texts/english"), "*.json")
        .Select(file => Text(Read($"texts/english/{Path.GetFileNameWithoutExtension(file)}"), key)).First(text => text != "");

    static JsonElement Read(string file)
    {
        using var read = JsonDocument.Parse(File.ReadAllText(Path.Combine(Journey.Root, "content", file + ".json")),
            new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        return read.RootElement.Clone();
    }
}
