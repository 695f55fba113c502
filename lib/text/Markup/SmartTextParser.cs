using System.Text;

namespace Quorvik.UI;

/// <summary>Finds the tags in a text. `b i s c cs` surround text; `img lt gt zwsp nbsp` stand alone.</summary>
public static class SmartTextParser
{
    const string Delimiter = " />=\n\r\t", WhiteSpaceDelimiter = " \n\r\t";

    static readonly (string Name, TagType Type, bool StandsAlone)[] s_known =
    [
        ("b", TagType.Bold, false), ("i", TagType.Italic, false), ("s", TagType.Scale, false), ("c", TagType.Color, false),
        ("img", TagType.Image, true), ("lt", TagType.LessThan, true), ("gt", TagType.GreaterThan, true),
        ("zwsp", TagType.ZeroWidthSpace, true), ("nbsp", TagType.NonBreakingSpace, true), ("cs", TagType.CustomStyle, false),
    ];

    // Thread-local, because the baker parses texts in parallel.
    [ThreadStatic] static Stack<TagType>? s_openHere;
    [ThreadStatic] static List<Tag>? s_tagsHere;

    static Stack<TagType> Open => s_openHere ??= [];
    static List<Tag> Tags => s_tagsHere ??= [];

    /// <summary>
    /// Returns the tags in their order. If they aren't properly nested, the list is empty and the text is shown literally.
    /// </summary>
    public static void Parse(string text, List<Tag> result)
    {
        result.Clear();
        for (int at = 0; (at = text.IndexOf('<', at)) >= 0;)
        {
            int end = text.IndexOf('>', at);
            if (end < 0) break;
            if (Read(text, at, end) is { } tag)
            {
                result.Add(tag);
                at = tag.ContentStart;
            }
            // Search from the next character, because a tag can start inside text that turned out not to be one.
            else at++;
        }
        if (!IsNested(result)) result.Clear();
    }

    /// <summary>Returns the value after the "=" of a tag, or an empty span.</summary>
    public static ReadOnlySpan<char> GetAttributeValue(string text, in Tag tag)
    {
        if (text[tag.AttributeStart] != '=') return default;
        int end = tag.ContentStart - (tag.Mode == TagMode.SelfClosing ? 2 : 1);
        return text.AsSpan(tag.AttributeStart + 1, Math.Max(end - tag.AttributeStart - 1, 0)).TrimEnd(WhiteSpaceDelimiter);
    }

    /// <summary>Escapes text that was typed or comes from elsewhere, so that it can be used inside markup.</summary>
    public static string Escape(string text) => text.Replace("<", "<lt/>");

    /// <summary>Returns the text without its markup.</summary>
    public static string Plain(string text)
    {
        Parse(text, Tags);
        if (Tags.Count == 0) return text;
        var plain = new StringBuilder();
        int at = 0;
        foreach (var tag in Tags)
        {
            plain.Append(text, at, tag.TagStart - at);
            if (LetterOf(tag.Type) is { } letter) plain.Append(letter);
            at = tag.ContentStart;
        }
        return plain.Append(text, at, text.Length - at).ToString();
    }

    /// <summary>The character that a tag stands for; null for images and for tags that only change the style.</summary>
    internal static char? LetterOf(TagType type) => type switch
    {
        TagType.LessThan => '<',
        TagType.GreaterThan => '>',
        TagType.ZeroWidthSpace => '\u200B',
        TagType.NonBreakingSpace => '\u00A0',
        _ => null,
    };

    static Tag? Read(string text, int start, int end)
    {
        var mode = text[end - 1] == '/' ? TagMode.SelfClosing : text[start + 1] == '/' ? TagMode.Closing : TagMode.Opening;
        int from = mode == TagMode.Closing ? start + 2 : start + 1;
        int length = text.AsSpan(from).IndexOfAny(Delimiter);
        var name = text.AsSpan(from, length);
        foreach (var (known, type, standsAlone) in s_known)
            if (name.Equals(known, StringComparison.OrdinalIgnoreCase) && (!standsAlone || mode == TagMode.SelfClosing))
                return new(type, mode, start, from + length, end + 1);
        return null;
    }

    static bool IsNested(List<Tag> tags)
    {
        Open.Clear();
        foreach (var tag in tags)
        {
            if (tag.Mode == TagMode.Opening) Open.Push(tag.Type);
            else if (tag.Mode == TagMode.Closing && (!Open.TryPop(out var open) || open != tag.Type)) return false;
        }
        return Open.Count == 0;
    }
}
