using Quorvik.Localisation;
using Quorvik.StandIns;
using Quorvik.UI;

/// <summary>
/// A text field for names, with a button for random ones. Random names are accepted as they are, typed ones are checked by a filter.
/// </summary>
sealed class NameChoice
{
    readonly SmartTextInputField m_inputField;
    readonly Func<string> m_randomName;
    readonly HashSet<string> m_translatedNames = [];
    string m_currentName = "", m_lastRandomName = "";
    bool m_isChecking;

    /// <param name="randomName">Returns a random name.</param>
    public NameChoice(SmartTextInputField field, Func<string> randomName)
    {
        (m_inputField, m_randomName) = (field, randomName);
        field.OnEndEdit += _ => OnEditEnd();
    }

    /// <summary>
    /// Lets Enter confirm the name. "Done" on the on-screen keyboard only puts that away and selects the button, because it covers the
    /// window.
    /// </summary>
    public void ConfirmByEnter(SceneObject button, Action confirm) => m_inputField.OnSubmit = _ =>
    {
        if (TouchScreenKeyboard.IsWanted) Focus.Select(button);
        else confirm();
    };

    /// <summary>Sets the current name.</summary>
    public void Begin(string name)
    {
        m_inputField.SetTextWithoutNotify(m_currentName = m_lastRandomName = name);
        m_translatedNames.Clear();
        foreach (string key in NameGenerator.Instance.AllNameKeys) m_translatedNames.Add(LocalisationManager.Instance.Translate(key));
    }

    /// <summary>Selects another random name.</summary>
    public void Randomise()
    {
        // The player has read the question by now, and may want several ideas quickly.
        Focus.IgnoresDoublePress = false;
        // The number of attempts is limited, because there may be no other name.
        for (int i = 0; i < NameGenerator.Instance.AllNameKeys.Count; i++)
        {
            string name = m_randomName();
            if (name.Length == 0 || name == m_currentName) continue;
            m_inputField.SetTextWithoutNotify(m_currentName = m_lastRandomName = name);
            return;
        }
    }

    /// <summary>
    /// Returns the accepted name. Null when the field is empty, when the name was refused, and while another check is running.
    /// </summary>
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

    /// <summary>When the field is left empty, it shows the previous name again.</summary>
    void OnEditEnd()
    {
        string name = Clean(m_inputField.Text);
        if (name.Length > 0) m_currentName = name;
        m_inputField.SetTextWithoutNotify(m_currentName);
    }

    /// <summary>Removes control characters and surrounding spaces.</summary>
    static string Clean(string text) => string.Concat(text.Where(letter => !char.IsControl(letter))).Trim();
}
