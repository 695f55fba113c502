using Quorvik.Core.Logging;

/// <summary>An endless sound that changes with a parameter. The value is taken from the top of a stack.</summary>
sealed class SoundStack<T>(string name, string parameter) where T : struct, Enum
{
    readonly List<T> m_stack = [];
    readonly NameId m_parameter = parameter;
    readonly string m_lower = name.ToLowerInvariant();
    Sound? m_sound;
    bool m_isInitialised;

    public IReadOnlyList<T> Entries => m_stack;
    /// <summary>Starts with the silent value.</summary>
    public T Current { get; private set; }

    /// <summary>Starts the sound with the current top of the stack.</summary>
    public void Start()
    {
        m_isInitialised = true;
        PlayFromStack();
    }

    public void Stop()
    {
        m_sound?.Stop();
        m_sound = null;
        m_isInitialised = false;
    }

    public void Push(T type)
    {
        m_stack.Add(type);
        PlayFromStack();
    }

    /// <summary>Removes the topmost entry of this type.</summary>
    public void Pop(T type, bool update)
    {
        if (m_stack.Count == 0)
        {
            Log.Warning(LogID.AUDIO, "Tried to pop {0} but {0} stack was empty!", m_lower);
            return;
        }
        int at = m_stack.LastIndexOf(type);
        if (at >= 0 && at < m_stack.Count - 1)
            Log.Error(LogID.AUDIO, "Popping {0} of type: {1} but it's not the last entry in the stack, something has gone wrong "
                + "in the {0} stack", m_lower, type);
        if (at >= 0) m_stack.RemoveAt(at);
        if (update) PlayFromStack();
    }

    public void RemoveAll(Predicate<T> which) => m_stack.RemoveAll(which);

    public void PlayFromStack()
    {
        var type = m_stack.Count > 0 ? m_stack[^1] : default;
        Log.Info(LogID.AUDIO, "Play {0}: {1}", name, type);
        if (!m_isInitialised) return;
        if (!m_sound)
        {
            m_sound = Sound.New(GameSounds.Find(name));
            m_sound?.Play();
        }
        if (EqualityComparer<T>.Default.Equals(type, Current)) return;
        Current = type;
        Audio.Set(m_parameter, type.ToString());
    }
}
