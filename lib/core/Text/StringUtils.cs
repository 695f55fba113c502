using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Quorvik.Core;

/// <summary>Shared text builders, and searches by character.</summary>
public static class StringUtils
{
    static readonly ConcurrentQueue<StringBuilder> s_builders = new([new()]);

    /// <summary>Empty; from any thread.</summary>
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

    /// <summary>Upwards from the start; -1 when there is none.</summary>
    public static int IndexOf(this string text, int startIndex, Predicate<char> match)
    {
        for (int i = startIndex; i < text.Length; i++)
            if (match(text[i])) return i;
        return -1;
    }

    /// <summary>Downwards from the start; -1 when there is none.</summary>
    public static int LastIndexOf(this string text, int startIndex, Predicate<char> match)
    {
        for (int i = startIndex; i >= 0; i--)
            if (match(text[i])) return i;
        return -1;
    }

    /// <summary>Downwards from the start, the first character that is none of these.</summary>
    public static int LastIndexNotOfAny(this string text, char[] characters, int startIndex) =>
        text.AsSpan(0, startIndex + 1).LastIndexOfAnyExcept(characters);
}
