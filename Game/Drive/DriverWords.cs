using System.Globalization;

/// <summary>The words of a command; quotes group words with spaces.</summary>
sealed class DriverWords
{
    readonly List<string> m_words = [];
    int m_next = 1;

    public DriverWords(string line)
    {
        for (int i = 0; i < line.Length;)
        {
            if (line[i] == ' ')
            {
                i++;
                continue;
            }
            bool quoted = line[i] == '"';
            int begin = quoted ? i + 1 : i, end = line.IndexOf(quoted ? '"' : ' ', begin);
            if (end < 0) end = line.Length;
            m_words.Add(line[begin..end]);
            i = end + 1;
        }
    }

    public string Name => m_words.Count > 0 ? m_words[0] : "";
    public string Usage { get; set; } = "";
    public bool HasMore => m_next < m_words.Count;

    public string Word() => HasMore ? m_words[m_next++] : throw new DriverException($"An argument is missing: {Usage}");

    /// <summary>All remaining words as one text, for names with spaces.</summary>
    public string Rest()
    {
        string rest = string.Join(' ', m_words[Math.Min(m_next, m_words.Count)..]);
        m_next = m_words.Count;
        return rest != "" ? rest : throw new DriverException($"An argument is missing: {Usage}");
    }

    /// <summary>The remaining words as another command.</summary>
    public DriverWords Command()
    {
        var command = new DriverWords("");
        command.m_words.AddRange(m_words[m_next..]);
        m_next = m_words.Count;
        return command;
    }

    public float Number() => float.TryParse(Word(), CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
        ? number
        : throw new DriverException($"\"{m_words[m_next - 1]}\" is no number: {Usage}");

    public float NumberOr(float fallback) => HasMore ? Number() : fallback;
}
