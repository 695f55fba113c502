using System.Diagnostics.CodeAnalysis;

namespace Quorvik.Localisation;

/// <summary>The part that looks up texts and pictures.</summary>
public sealed partial class LocalisationManager
{
    /// <summary>Returns "#" and the key if the text is missing, and an empty string for an empty key.</summary>
    public string Translate(string? id) => string.IsNullOrEmpty(id) ? "" : TryTranslate(id, out string? text) ? text : InvalidId(id);

    /// <summary>Inserts the parameters at {0}, {1} and so on. Use SmartTextParser.Escape for names that players have chosen.</summary>
    public string TranslateWithParameter(string? id, params object[]? parameters) =>
        string.IsNullOrEmpty(id) ? "" : TryTranslateWithParameter(id, out string? text, parameters) ? text : InvalidId(id);

    public bool TryTranslate(string? id, [NotNullWhen(true)] out string? text)
    {
        foreach (var set in m_localisationSets)
            if (set.TryTranslate(id, out text)) return true;
        text = null;
        return false;
    }

    public bool TryTranslateWithParameter(string? id, [NotNullWhen(true)] out string? text, params object[]? parameters)
    {
        foreach (var set in m_localisationSets)
            if (set.TryTranslateWithParameter(id, out text, parameters)) return true;
        text = null;
        return false;
    }

    /// <summary>Returns null if there is no picture.</summary>
    public ISpriteField? TranslateSprite(string? id)
    {
        foreach (var set in m_localisationSets)
            if (set.TryTranslateSprite(id, out var field)) return field;
        return null;
    }

    public static string InvalidId(string id) => "#" + id;
}
