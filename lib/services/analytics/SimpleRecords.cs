using System.Text.Encodings.Web;
using System.Text.Json;

namespace Quorvik.Analytics;

/// <summary>How small records are stored as JSON: without white space, and with the names used in the code.</summary>
static class SimpleRecords
{
    public static readonly JsonSerializerOptions Json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
}
