using System.Text;

namespace Quorvik.Core;

/// <summary>
/// JSON as plain values: dictionaries from text, lists, text, bool, long for numbers without a point, double for the others, and null.
/// Servers sign what is written here, so its form never changes. For records use JsonSerializer.
/// </summary>
public static partial class JSON
{
    /// <summary>The first value of the text, whatever follows it. Null when it makes no sense.</summary>
    public static object? Deserialise(string? jsonString) => jsonString == null ? null : Deserialise(Encoding.UTF8.GetBytes(jsonString));

    /// <summary>Throws a FormatException only for a broken \u in a string.</summary>
    public static object? Deserialise(byte[]? utf8JsonString)
    {
        if (utf8JsonString == null) return null;
        using var parser = new Parser(utf8JsonString);
        return parser.Parse();
    }

    /// <summary>Only plain ASCII, unless re-encoding is off.</summary>
    public static string Serialise(object? obj, bool applyFormatting = false, bool disableCharacterReEncoding = false) =>
        Encoding.UTF8.GetString(SerialiseToUtf8(obj, applyFormatting, disableCharacterReEncoding));

    public static byte[] SerialiseToUtf8(object? obj, bool applyFormatting = false, bool disableCharacterReEncoding = false)
    {
        using var serialiser = new Serialiser(applyFormatting, !disableCharacterReEncoding);
        return serialiser.Serialise(obj);
    }
}
