using Quorvik.Localisation;

/// <summary>Short for a text by its key: labels made of it follow the player's language.</summary>
static class Words
{
    public static LocalisedValue Of(string key, params object[] values) => new(key, values);
}
