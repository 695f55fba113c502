using System.Text.Json;

namespace Content;

/// <summary>Finds ids that are given twice, and ids and text keys that exist nowhere.</summary>
sealed class TableChecks(Action<string, string, string, string> fault)
{
    /// <summary>Tables whose rows others name: a field called so, or ending so ("maxRewardID", "costIDs"), holds their ids.</summary>
    static readonly (string Field, string Table)[] s_ids =
    [
        ("itemID", "ItemTable"), ("rewardID", "RewardTable"), ("costID", "InventoryCostTable"), ("costListID", "InventoryCostListTable"),
    ];

    readonly Dictionary<string, HashSet<string>> m_ids = [];

    /// <summary>Every text there is; null while there are none.</summary>
    public IReadOnlySet<string>? TextKeys { get; init; }

    /// <summary>Call it for all tables before the first is checked.</summary>
    public void CollectIds(string table, string file, JsonElement rows)
    {
        string field = s_ids.FirstOrDefault(id => id.Table == table).Field ?? "id";
        var ids = m_ids[table] = [];
        foreach (var (number, row) in rows.EnumerateArray().Index())
            if (row.TryGetProperty(field, out var id) && !ids.Add(id.ToString()))
                fault(file, RowName(number, row), field, $"\"{id}\" is taken by an earlier row");
    }

    public void Check(string file, JsonElement rows)
    {
        foreach (var (number, row) in rows.EnumerateArray().Index())
            Check(row, "", (field, what) => fault(file, RowName(number, row), field, what));
    }

    void Check(JsonElement value, string path, Action<string, string> tell)
    {
        if (value.ValueKind == JsonValueKind.Object)
            foreach (var field in value.EnumerateObject()) Check(field.Value, path.Length == 0 ? field.Name : $"{path}.{field.Name}", tell);
        else if (value.ValueKind == JsonValueKind.Array)
            foreach (var (i, item) in value.EnumerateArray().Index()) Check(item, $"{path}[{i}]", tell);
        else if (value.ValueKind == JsonValueKind.String && value.GetString() is { Length: > 0 } text)
            CheckName(text, path, tell);
    }

    void CheckName(string text, string path, Action<string, string> tell)
    {
        string field = path[(path.LastIndexOf('.') + 1)..].Split('[')[0].TrimEnd('s');
        foreach (var (ending, table) in s_ids)
            if (field.EndsWith(ending, StringComparison.OrdinalIgnoreCase) && m_ids.TryGetValue(table, out var ids) && !ids.Contains(text))
                tell(path, $"{table} has no \"{text}\"");
        if (TextKeys != null && field.EndsWith("Key", StringComparison.Ordinal) && !TextKeys.Contains(text))
            tell(path, $"there is no text \"{text}\"");
    }

    /// <summary>Counted from 1, with the row's first field, by which people know it.</summary>
    static string RowName(int number, JsonElement row) => $"row {number + 1} ({row.EnumerateObject().FirstOrDefault().Value})";
}
