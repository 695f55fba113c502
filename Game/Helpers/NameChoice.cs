using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>
/// A name in a field: typed by the player, or drawn from the game's own lists. Names of those lists are good as they are, all others are
/// checked.
/// </summary>
sealed class NameChoice
{
    readonly SmartTextInputField m_inputField;
    readonly Func<string> m_randomName;
    readonly HashSet<string> m_translatedNames = [];
    string m_currentName = "", m_lastRandomName = "";
    bool m_isChecking;

    /// <param name="randomName">From a list of the game.</param>
    public NameChoice(SmartTextInputField field, Func<string> randomName)
    {
        (m_inputField, m_randomName) = (field, randomName);
        field.OnEndEdit += _ => OnEditEnd();
    }

    /// <summary>What somebody is called now.</summary>
    public void Begin(string name)
    {
        m_inputField.SetTextWithoutNotify(m_currentName = m_lastRandomName = name);
        m_translatedNames.Clear();
        foreach (string key in NameGenerator.Instance.AllNameKeys) m_translatedNames.Add(LocalisationManager.Instance.Translate(key));
    }

    /// <summary>Another one than now.</summary>
    public void Randomise()
    {
        // One round at most: there may be no other name.
        for (int i = 0; i < NameGenerator.Instance.AllNameKeys.Count; i++)
        {
            string name = m_randomName();
            if (name.Length == 0 || name == m_currentName) continue;
            m_inputField.SetTextWithoutNotify(m_currentName = m_lastRandomName = name);
            return;
        }
    }

    /// <summary>The name that can be kept; null when there is none, when it was refused, and while one is being checked.</summary>
    public async Task<string?> Accept()
    {
        string name = Clean(m_inputField.Text);
        if (name.Length == 0 || m_isChecking) return null;
        m_currentName = name;
        if (name == m_lastRandomName || m_translatedNames.Contains(name)) return name;
        m_isChecking = true;
        try { return await VelqorUtils.ValidateUserInputText(name) ? name : null; }
        finally { m_isChecking = false; }
    }

    /// <summary>An empty field shows the name again.</summary>
    void OnEditEnd()
    {
        string name = Clean(m_inputField.Text);
        if (name.Length > 0) m_currentName = name;
        m_inputField.SetTextWithoutNotify(m_currentName);
    }

    /// <summary>Without what nobody can see.</summary>
    static string Clean(string text) => string.Concat(text.Where(letter => !char.IsControl(letter))).Trim();
}
