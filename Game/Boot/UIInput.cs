using Quorvik.Core.Logging;

/// <summary>Blocks the interface's input while at least one caller has disabled it.</summary>
static class UIInput
{
    const float SecondsToIgnoreInput = 0.5f;

    static int s_disableInputCount, s_lifts, s_openedByThemselves;
    static IDisposable? s_hold;

    /// <summary>True while presses are ignored because something has just opened by itself.</summary>
    public static bool IgnoresEarlyPresses => s_openedByThemselves > 0;

    /// <summary>
    /// Called when a window has opened by itself. Presses in its first moment were meant for what the player saw before, so they are
    /// ignored.
    /// </summary>
    public static async Task IgnoreEarlyPresses()
    {
        using var hold = Pointer.Hold("a window that has just opened by itself");
        s_openedByThemselves++;
        await Loop.Delay(SecondsToIgnoreInput, TimeKind.Real);
        s_openedByThemselves--;
    }

    /// <summary>The context only names the caller in the log.</summary>
    public static void Disable(bool disable, string context)
    {
        if (disable)
        {
            s_disableInputCount++;
            Apply(context);
            Log.Info(LogID.UI, "Disable input from {0}. Count: {1}", context, s_disableInputCount);
        }
        else if (s_disableInputCount == 0)
            Log.Error(LogID.UI, "Attempting to re-enable input more than it has been disabled");
        else
        {
            s_disableInputCount--;
            Apply(context);
            Log.Info(LogID.UI, "Re-enable input from {0}. Count: {1}", context, s_disableInputCount);
        }
    }

    /// <summary>
    /// Allows input again for a question that must be answered, whatever has disabled it; the question covers everything else.
    /// </summary>
    public static IDisposable Lift() => new LiftScope();

    static void Apply(string context)
    {
        if (s_disableInputCount > 0 && s_lifts == 0) s_hold ??= Pointer.Hold(context);
        else
        {
            s_hold?.Dispose();
            s_hold = null;
        }
    }

    [AtStart]
    static void Reset()
    {
        s_disableInputCount = s_lifts = s_openedByThemselves = 0;
        s_hold = null;
    }

    sealed class LiftScope : IDisposable
    {
        bool m_isOpen = true;

        public LiftScope()
        {
            s_lifts++;
            Apply("");
        }

        public void Dispose()
        {
            if (!m_isOpen) return;
            m_isOpen = false;
            s_lifts--;
            Apply("FlowManager");
        }
    }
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
