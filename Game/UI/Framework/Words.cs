using Quorvik.Localisation;

/// <summary>Returns localised texts by their keys. Labels that use them follow the player's language.</summary>
static class Words
{
    /// <summary>An invisible mark. Before "+" or "-", it keeps the sign in front of its number in Arabic texts.</summary>
    public const char SignMark = '\u200E';

    public static LocalisedValue Of(string key, params object[] values) => new(key, values);

    static readonly Dictionary<string, int> s_turns = [];

    /// <summary>
    /// For a text that players read again and again. Returns the key of one of its wordings, which are KEY, KEY_2, KEY_3 and so on: another
    /// one each time and each day.
    /// </summary>
    public static string InTurn(string key)
    {
        int count = 1;
        while (LocalisationManager.Instance.TryTranslate($"{key}_{count + 1}", out _)) count++;
        int day = HxTimeKeeper.Exists ? HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch().DayOfYear : 0;
        int turn = (day + (s_turns[key] = s_turns.GetValueOrDefault(key) + 1)) % count;
        return turn == 0 ? key : $"{key}_{turn + 1}";
    }

    [AtStart]
    static void Reset() => s_turns.Clear();

    /// <summary>Joins words with the comma of the player's language.</summary>
    public static string List(IEnumerable<string> words) => string.Join(LocalisationManager.Instance.CurrentLanguageDetails.Comma, words);
}
