using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Unicode;

namespace Quorvik.Core;

/// <summary>
/// JSON as plain values: dictionaries from text, lists, text, bool, long for whole numbers, double for the others, and null.
/// For records use JsonSerializer.
/// </summary>
public static class JSON
{
    static readonly JsonReaderOptions s_reading = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };
    static readonly JavaScriptEncoder s_asciiOnly = JavaScriptEncoder.Create(UnicodeRanges.BasicLatin);

    /// <summary>The first value of the text; null when there is none that can be read.</summary>
    public static object? Deserialise(string? jsonString) => jsonString == null ? null : Deserialise(Encoding.UTF8.GetBytes(jsonString));

    public static object? Deserialise(byte[]? utf8JsonString)
    {
        if (utf8JsonString == null) return null;
        try
        {
            var reader = new Utf8JsonReader(utf8JsonString, s_reading);
            using var document = JsonDocument.ParseValue(ref reader);
            return Plain(document.RootElement);
        }
        catch (JsonException) { return null; }
    }

    public static string Serialise(object? obj, bool applyFormatting = false, bool disableCharacterReEncoding = false) =>
        Encoding.UTF8.GetString(SerialiseToUtf8(obj, applyFormatting, disableCharacterReEncoding));

    /// <summary>Only plain ASCII, unless re-encoding is off.</summary>
    public static byte[] SerialiseToUtf8(object? obj, bool applyFormatting = false, bool disableCharacterReEncoding = false)
    {
        var buffer = new ArrayBufferWriter<byte>();
        var encoder = disableCharacterReEncoding ? JavaScriptEncoder.UnsafeRelaxedJsonEscaping : s_asciiOnly;
        using (var writer = new Utf8JsonWriter(buffer, new() { Indented = applyFormatting, Encoder = encoder })) Write(writer, obj);
        return buffer.WrittenSpan.ToArray();
    }

    static object? Plain(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var map = new Dictionary<string, object?>();
                foreach (var member in element.EnumerateObject()) map[member.Name] = Plain(member.Value);
                return map;
            case JsonValueKind.Array:
                var list = new List<object?>(element.GetArrayLength());
                foreach (var item in element.EnumerateArray()) list.Add(Plain(item));
                return list;
            case JsonValueKind.String: return element.GetString();
            case JsonValueKind.Number: return element.TryGetInt64(out long whole) ? whole : (object)element.GetDouble();
            case JsonValueKind.True: return true;
            case JsonValueKind.False: return false;
            default: return null;
        }
    }

    static void Write(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case IDictionary map: WriteObject(writer, map); break;
            case IEnumerable list: WriteArray(writer, list); break;
            case long or int or short or sbyte: writer.WriteNumberValue(Convert.ToInt64(value)); break;
            case ulong or uint or ushort or byte: writer.WriteNumberValue(Convert.ToUInt64(value)); break;
            case float number when float.IsFinite(number): WriteNumber(writer, number.ToString(CultureInfo.InvariantCulture)); break;
            case double number when double.IsFinite(number): WriteNumber(writer, number.ToString(CultureInfo.InvariantCulture)); break;
            case decimal number: Write(writer, (double)number); break;
            case float or double: writer.WriteNullValue(); break;
            default: writer.WriteStringValue(Convert.ToString(value, CultureInfo.InvariantCulture)); break;
        }
    }

    /// <summary>Exponents without zeros in front, "1E-5", as servers know them.</summary>
    static void WriteNumber(Utf8JsonWriter writer, string number) =>
        writer.WriteRawValue(number == "-0" ? "0" : number.Replace("E-0", "E-").Replace("E+0", "E+"));

    static void WriteObject(Utf8JsonWriter writer, IDictionary map)
    {
        writer.WriteStartObject();
        foreach (DictionaryEntry member in map)
        {
            writer.WritePropertyName(Convert.ToString(member.Key, CultureInfo.InvariantCulture)!);
            Write(writer, member.Value);
        }
        writer.WriteEndObject();
    }

    static void WriteArray(Utf8JsonWriter writer, IEnumerable list)
    {
        writer.WriteStartArray();
        foreach (object? item in list) Write(writer, item);
        writer.WriteEndArray();
    }
}
