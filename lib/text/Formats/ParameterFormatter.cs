using System.Globalization;
using Quorvik.UI;

namespace Quorvik.Localisation;

/// <summary>
/// Writes the parameters of a text as its language does. A text may choose the word that goes with a number: "{0} {0:horse|horses}".
/// </summary>
sealed class ParameterFormatter(LanguageDetails language) : IFormatProvider, ICustomFormatter
{
    CultureInfo Culture => language.CultureInfo;

    public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : Culture.GetFormat(formatType!);

    public string Format(string? format, object? arg, IFormatProvider? formatProvider)
    {
        if (format?.Contains('|') == true) return language.PluralRule.FormFor(format, NumberOf(arg));
        return arg is IFormattable value ? value.ToString(format, Culture) : arg?.ToString() ?? "";
    }

    /// <summary>Screens often hand over a number that is written out already.</summary>
    long NumberOf(object? argument) => argument switch
    {
        string text => long.TryParse(text, NumberStyles.Number, Culture, out long number) ? number : 0,
        RichText text => text.Number,
        IConvertible number => (long)number.ToDouble(CultureInfo.InvariantCulture),
        _ => 0,
    };
}
