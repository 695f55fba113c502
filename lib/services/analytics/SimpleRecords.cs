using System.Text.Encodings.Web;
using System.Text.Json;

namespace Quorvik.Analytics;

/// <summary>How small records are stored: no white space, names as in the code.</summary>
static class SimpleRecords
{
    public static readonly JsonSerializerOptions Json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
}
