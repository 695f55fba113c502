using Quorvik.Core.Logging;

/// <summary>Counts who wants the interface to take no input; the last to give it back switches it on.</summary>
static class UIInput
{
    static int s_disableInputCount;
    static IDisposable? s_hold;

    /// <summary>The context only names the caller in the log.</summary>
    public static void Disable(bool disable, string context)
    {
        if (disable)
        {
            if (s_disableInputCount++ == 0) s_hold = Pointer.Hold(context);
            Log.Info(LogID.UI, "Disable input from {0}. Count: {1}", context, s_disableInputCount);
        }
        else if (s_disableInputCount == 0)
            Log.Error(LogID.UI, "Attempting to re-enable input more than it has been disabled");
        else
        {
            if (--s_disableInputCount == 0) s_hold?.Dispose();
            Log.Info(LogID.UI, "Re-enable input from {0}. Count: {1}", context, s_disableInputCount);
        }
    }

    [AtStart]
    static void Reset() => s_disableInputCount = 0;
}

/// <summary>The interface takes no input until this is disposed.</summary>
sealed class DisableUIInputScope : IDisposable
{
    readonly string m_context;
    bool m_isOpen = true;

    public DisableUIInputScope(string context) => UIInput.Disable(true, m_context = context);

    public void Dispose()
    {
        if (m_isOpen) UIInput.Disable(false, m_context);
        m_isOpen = false;
    }
}
