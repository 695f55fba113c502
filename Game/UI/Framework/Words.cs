using Quorvik.Localisation;

/// <summary>Returns localised texts by their keys. Labels that use them follow the player's language.</summary>
static class Words
{
    /// <summary>An invisible mark. Before "+" or "-", it keeps the sign in front of its number in Arabic texts.</summary>
    public const char SignMark = '\u200E';

    public static LocalisedValue Of(string key, params object[] values) => new(key, values);

    /// <summary>Joins words with the comma of the player's language.</summary>
    public static string List(IEnumerable<string> words) => string.Join(LocalisationManager.Instance.CurrentLanguageDetails.Comma, words);
}
