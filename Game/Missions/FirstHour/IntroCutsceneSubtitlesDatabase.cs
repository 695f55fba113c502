/// <summary>The subtitles of a film, sorted by start time.</summary>
sealed class IntroCutsceneSubtitlesDatabase
{
    readonly List<Subtitle> m_subtitles;

    IntroCutsceneSubtitlesDatabase(params List<Subtitle> subtitles) => m_subtitles = subtitles;

    /// <summary>The letter in the opening film. There is no voice, so each sentence stays long enough to be read aloud.</summary>
    public static IntroCutsceneSubtitlesDatabase Letter { get; } = new(
        new(4.4f, 7.8f, "intro.letter.1"),
        new(9.2f, 14, "intro.letter.2"),
        new(15, 18.4f, "intro.letter.3"),
        new(20.2f, 24.4f, "intro.letter.4"),
        new(27.6f, 31, "intro.letter.5"),
        new(31.8f, 35.4f, "intro.letter.6"),
        new(37, 40.4f, "intro.letter.7"),
        new(44.4f, 48.2f, "intro.letter.8"));

    public IReadOnlyList<Subtitle> Subtitles => m_subtitles;

    /// <summary>Start and end in seconds, and the text key.</summary>
    public sealed record Subtitle(float StartTime, float EndTime, string Key) : IComparable<Subtitle>
    {
        /// <summary>Codes of languages that are shown without subtitles.</summary>
        public string[] DisableForLanguages { get; init; } = [];

        public bool ShowForLanguage(string language) => !DisableForLanguages.Contains(language);
        public int CompareTo(Subtitle? other) => other == null ? 1 : StartTime.CompareTo(other.StartTime);
    }
}
