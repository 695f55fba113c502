using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Quorvik.Core;

/// <summary>Pooled StringBuilders, and searches in strings.</summary>
public static class StringUtils
{
    static readonly ConcurrentQueue<StringBuilder> s_builders = new([new()]);

    /// <summary>Returns an empty StringBuilder. Works on any thread.</summary>
    public static StringBuilder Pop() => s_builders.TryDequeue(out var builder) ? builder : new();

    public static void Push(StringBuilder? builder)
    {
        if (builder != null) s_builders.Enqueue(builder.Clear());
    }

    public static string Format(string format, params ReadOnlySpan<object?> arguments) =>
        Format(CultureInfo.CurrentCulture, format, arguments);

    public static string Format(IFormatProvider provider, string format, params ReadOnlySpan<object?> arguments)
    {
        using var scope = new SharedStringBuilderScope();
        return scope.Builder.AppendFormat(provider, format, arguments).ToString();
    }

    /// <summary>Searches forwards; returns -1 if there is no match.</summary>
    public static int IndexOf(this string text, int startIndex, Predicate<char> match)
    {
        for (int i = startIndex; i < text.Length; i++)
            if (match(text[i])) return i;
        return -1;
    }

    /// <summary>Searches backwards; returns -1 if there is no match.</summary>
    public static int LastIndexOf(this string text, int startIndex, Predicate<char> match)
    {
        for (int i = startIndex; i >= 0; i--)
            if (match(text[i])) return i;
        return -1;
    }

    /// <summary>Searches backwards for the first character that is not in the list.</summary>
    public static int LastIndexNotOfAny(this string text, char[] characters, int startIndex) =>
        text.AsSpan(0, startIndex + 1).LastIndexOfAnyExcept(characters);
}
