using System.Text.Encodings.Web;
using System.Text.Json;

namespace Content;

/// <summary>The design tables, each as one text: an array of rows in plain JSON, named after its file.</summary>
sealed class TablesRecipe() : ARecipe("tables", "tables/*.json")
{
    // In the files people may write comments and a comma after the last row.
    static readonly JsonDocumentOptions s_lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
    static readonly JsonWriterOptions s_plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public override void Bake(BundleWriter into)
    {
        foreach (string file in Files)
        {
            using var table = JsonDocument.Parse(Text(file), s_lenient);
            into.Add(Path.GetFileNameWithoutExtension(file), Plain(table));
        }
    }

    static string Plain(JsonDocument table)
    {
        var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream, s_plain)) table.WriteTo(writer);
        return System.Text.Encoding.UTF8.GetString(stream.ToArray());
    }
}
