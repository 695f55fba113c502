using Quorvik.Localisation;

/// <summary>Short for a text by its key: labels made of it follow the player's language.</summary>
static class Words
{
    public static LocalisedValue Of(string key, params object[] values) => new(key, values);

    /// <summary>"red, white, blue", with the comma of the player's language.</summary>
    public static string List(IEnumerable<string> words) => string.Join(LocalisationManager.Instance.CurrentLanguageDetails.Comma, words);
}
