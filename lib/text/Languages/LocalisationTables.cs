using System.Text.Json;
using Quorvik.Assets;
using Quorvik.Core.Logging;

namespace Quorvik.Localisation;

/// <summary>The texts and pictures of one language from one source; disposing gives back what they were loaded from.</summary>
public sealed class LocalisationTables(IReadOnlyDictionary<string, string> strings,
    IReadOnlyDictionary<string, SpriteResourceField> sprites, Action? release = null) : IDisposable
{
    static readonly JsonDocumentOptions s_lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public IReadOnlyDictionary<string, string> Strings => strings;
    public IReadOnlyDictionary<string, SpriteResourceField> Sprites => sprites;

    /// <summary>Reads {"key": "text"}; of two texts with the same key the first counts.</summary>
    public static Dictionary<string, string> PopulateStringTable(string json)
    {
        var table = new Dictionary<string, string>();
        using var document = JsonDocument.Parse(json, s_lenient);
        foreach (var text in document.RootElement.EnumerateObject())
            if (!table.TryAdd(text.Name, text.Value.GetString() ?? ""))
                Log.Error(LogID.Localisation, "Key {0} already in localisation dict", text.Name);
        return table;
    }

    /// <summary>Reads {"key": "bundle/asset"}.</summary>
    public static Dictionary<string, SpriteResourceField> PopulateSpriteTable(string json)
    {
        var sprites = new Dictionary<string, SpriteResourceField>();
        foreach (var (key, place) in PopulateStringTable(json))
        {
            string[] parts = place.Split('/', 3);
            sprites[key] = new(parts[0], parts.ElementAtOrDefault(1) ?? "", parts.ElementAtOrDefault(2) ?? "");
        }
        return sprites;
    }

    public void Dispose() => release?.Invoke();
}
