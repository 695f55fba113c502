using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;
using Quorvik.UI;

namespace Content;

/// <summary>
/// Base class of the recipes for the texts of a language, from all files in "texts/LANGUAGE". Those in "texts/base" are copied as they are
/// and only checked here. Images that belong to a language are listed in "sprites/LANGUAGE.json". Style shows that share a text have a
/// common key with an asterisk, such as "dress_up.comp_name.classic_horse_*".
/// </summary>
abstract partial class ATextsRecipe(string language)
    : ARecipe($"loc.{language}", $"texts/{language}/*.json", $"texts/base/{language}.json", $"sprites/{language}.json",
        English, BaseEnglish, Shows)
{
    const string Shows = "tables/DressUpCompDefTable.json";
    const string Base = "texts/base/";
    /// <summary>Separates the wordings of a text that players read often.</summary>
    const string NextWording = " || ";

    /// <summary>The English texts, which are the reference for all other languages.</summary>
    public const string English = "texts/english/*.json", BaseEnglish = "texts/base/english.json";

    static readonly JsonDocumentOptions s_lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
    static readonly JsonSerializerOptions s_plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public override void Bake(BundleWriter into)
    {
        var english = Files.Where(file => IsOf("english", file)).SelectMany(Texts).ToLookup(text => text.Key, text => text.Value);
        var owners = new Dictionary<string, string>();
        var bundled = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (string file in Files.Where(file => IsOf(language, file)))
            foreach (var (key, text) in Texts(file))
            {
                if (!owners.TryAdd(key, file)) Fault(file, key, "key", $"is taken by an earlier text in {owners[key]}");
                else if (FlawOf(text, english[key].FirstOrDefault()) is { } flaw)
                {
                    // Errors in the English texts must be corrected. If a translation no longer matches, the English text is used.
                    if (language == "english") Fault(file, key, "text", flaw);
                    else Remark($"content/{file}, {key}: {flaw}");
                    owners.Remove(key);
                    continue;
                }
                if (!file.StartsWith(Base, StringComparison.Ordinal)) bundled[key] = Finish(text);
            }
        FillGaps(bundled, english, owners);
        SplitWordings(bundled);
        AddTextsOfShows(bundled);
        into.Add($"strings_{language}", JsonSerializer.Serialize(bundled, s_plain));
        if (Files.Contains($"sprites/{language}.json")) AddSprites(into, $"sprites/{language}.json");
    }

    /// <summary>Returns the text as the game shows it.</summary>
    protected virtual string Finish(string text) => text;

    /// <summary>Uses the English text where a translation is missing.</summary>
    void FillGaps(SortedDictionary<string, string> bundled, ILookup<string, string> english, Dictionary<string, string> owners)
    {
        string[] lacking = [.. english.Select(text => text.Key).Where(key => !owners.ContainsKey(key)).Order(StringComparer.Ordinal)];
        if (lacking.Length == 0) return;
        Remark($"content/texts/{language} lacks {lacking.Length} texts: {string.Join(", ", lacking)}");
        foreach (string key in lacking) bundled[key] = english[key].First();
    }

    /// <summary>Gives each wording of a text a key of its own: KEY, KEY_2, KEY_3 and so on.</summary>
    static void SplitWordings(SortedDictionary<string, string> bundled)
    {
        foreach (var (key, text) in bundled.Where(text => text.Value.Contains(NextWording)).ToList())
        {
            string[] wordings = text.Split(NextWording);
            bundled[key] = wordings[0];
            for (int i = 1; i < wordings.Length; i++) bundled[$"{key}_{i + 1}"] = wordings[i];
        }
    }

    /// <summary>Replaces each key with an asterisk by the keys of all style shows whose ID fits.</summary>
    void AddTextsOfShows(SortedDictionary<string, string> bundled)
    {
        foreach (string common in bundled.Keys.Where(key => key.Contains('*')).ToList())
        {
            int start = common.LastIndexOf('.') + 1;
            var fits = new Regex($"^{Regex.Escape(common[start..]).Replace("\\*", ".*")}$");
            using var shows = JsonDocument.Parse(Text(Shows), s_lenient);
            foreach (var show in shows.RootElement.EnumerateArray())
                if (show.GetProperty("id").GetString() is { } id && fits.IsMatch(id)) bundled[common[..start] + id] = bundled[common];
            bundled.Remove(common);
        }
    }

    /// <summary>Adds images from lines such as {"key": "bundle/asset"}. Their bundles are opened together with the texts.</summary>
    void AddSprites(BundleWriter into, string file)
    {
        var sprites = Texts(file).ToDictionary();
        foreach (var (key, place) in sprites)
            if (!place.Contains('/')) Fault(file, key, "place", "names no asset in a bundle: \"bundle/asset\"");
        into.Needs.AddRange(sprites.Values.Select(place => place.Split('/')[0]).Distinct());
        into.Add($"sprites_{language}", JsonSerializer.Serialize(sprites, s_plain));
    }

    static bool IsOf(string language, string file) =>
        file == $"{Base}{language}.json" || file.StartsWith($"texts/{language}/", StringComparison.Ordinal);

    /// <summary>
    /// Checks that a text has the same placeholders, tags and number of wordings as the English one and that all tags are closed. Returns
    /// null if it is correct.
    /// </summary>
    static string? FlawOf(string text, string? english)
    {
        if (english == null) return "is no text of the game";
        if (!Places(text).SetEquals(Places(english))) return $"has other places in braces than \"{english}\"";
        if (text.Split(NextWording).Length != english.Split(NextWording).Length) return $"has more or fewer wordings than \"{english}\"";
        var tags = new List<Tag>();
        SmartTextParser.Parse(text, tags);
        if (tags.Count == 0 && Markup().IsMatch(text)) return "has a tag that is not closed, or closed in the wrong order";
        return Tags(text).SetEquals(Tags(english)) ? null : $"has other tags than \"{english}\"";
    }

    IEnumerable<KeyValuePair<string, string>> Texts(string file)
    {
        try
        {
            using var document = JsonDocument.Parse(Text(file), s_lenient);
            var texts = document.RootElement.EnumerateObject();
            return texts.Select(text => KeyValuePair.Create(text.Name, text.Value.GetString() ?? "")).ToList();
        }
        catch (JsonException error)
        {
            Fault(file, $"line {error.LineNumber + 1}", $"column {error.BytePositionInLine + 1}", "this is no JSON");
            return [];
        }
    }

    static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(place => place.Groups[1].Value)];

    static HashSet<string> Tags(string text) => [.. AnyTag().Matches(text).Select(tag => tag.Value)];

    [GeneratedRegex("</?[a-z]+(=[^<>]*)?/?>")]
    private static partial Regex AnyTag();

    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Place();

    [GeneratedRegex("</?(b|i|s|c|cs)(=[^>]*)?>")]
    private static partial Regex Markup();
}
