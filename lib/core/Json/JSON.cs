using System.Text;

namespace Quorvik.Core;

/// <summary>
/// Converts between JSON and plain values: dictionaries, lists, strings, bool, long for integers, double for other numbers, and null.
/// Servers verify signatures of this text, so its format must not change. For typed records use JsonSerializer.
/// </summary>
public static partial class JSON
{
    /// <summary>Returns the first value of the text and ignores the rest. Null if the text is invalid.</summary>
    public static object? Deserialise(string? jsonString) => jsonString == null ? null : Deserialise(Encoding.UTF8.GetBytes(jsonString));

    /// <summary>Throws a FormatException only for an invalid \u escape.</summary>
    public static object? Deserialise(byte[]? utf8JsonString)
    {
        if (utf8JsonString == null) return null;
        using var parser = new Parser(utf8JsonString);
        return parser.Parse();
    }

    /// <summary>Writes only ASCII characters, unless re-encoding is disabled.</summary>
    public static string Serialise(object? obj, bool applyFormatting = false, bool disableCharacterReEncoding = false) =>
        Encoding.UTF8.GetString(SerialiseToUtf8(obj, applyFormatting, disableCharacterReEncoding));

    public static byte[] SerialiseToUtf8(object? obj, bool applyFormatting = false, bool disableCharacterReEncoding = false)
    {
        using var serialiser = new Serialiser(applyFormatting, !disableCharacterReEncoding);
        return serialiser.Serialise(obj);
    }
}
