using Quorvik.Localisation;

/// <summary>Returns localised texts by their keys. Labels that use them follow the player's language.</summary>
static class Words
{
    /// <summary>An invisible mark. Before "+" or "-", it keeps the sign in front of its number in Arabic texts.</summary>
    public const char SignMark = '\u200E';

    static readonly Dictionary<string, int> s_lastTurns = [];

    public static LocalisedValue Of(string key, params object[] values) => new(key, values);

    /// <summary>
    /// Returns the key of the next wording of a text that players read often; see Ui.TextInTurn for labels. The day determines the first
    /// one, so that a text that is read once a day changes, too.
    /// </summary>
    public static string InTurn(string key)
    {
        int count = 1;
        while (LocalisationManager.Instance.TryTranslate($"{key}_{count + 1}", out _)) count++;
        int turn = s_lastTurns[key] = s_lastTurns.GetValueOrDefault(key, Clock.Machine.GetUtcNow().DayOfYear) + 1;
        return turn % count == 0 ? key : $"{key}_{turn % count + 1}";
    }

    /// <summary>Joins words with the comma of the player's language.</summary>
    public static string List(IEnumerable<string> words) => string.Join(LocalisationManager.Instance.CurrentLanguageDetails.Comma, words);

    [AtStart]
    static void Reset() => s_lastTurns.Clear();
}
