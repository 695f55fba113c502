using Quorvik.Core.Logging;

/// <summary>
/// While a scope is open, input is blocked and a message asks the player to wait. Scopes can be nested; the innermost one provides the
/// message.
/// </summary>
sealed class BlockingAsyncScope : IDisposable
{
    static readonly Stack<LoadingPopupContext> s_loadingPopupContext = [];
    static DisableInputActionMapsScope? s_inputScope;

    bool m_isOpen = true;

    /// <summary>The message only appears when the work takes longer than the delay.</summary>
    public BlockingAsyncScope(float showDelay) : this(new LoadingPopupContext(ShowDelay: showDelay)) { }

    public BlockingAsyncScope(LoadingPopupContext context)
    {
        GenericLoadingPopup.Instance.Show(context);
        s_loadingPopupContext.Push(context);
        Log.Verbose(LogID.UI, "[BlockingScope] push, count: {0}", s_loadingPopupContext.Count);
        if (s_loadingPopupContext.Count > 1) return;
        Log.Verbose(LogID.UI, "[BlockingScope] enable loading popup");
        s_inputScope = new();
    }

    public void Dispose()
    {
        if (!m_isOpen) return;
        m_isOpen = false;
        s_loadingPopupContext.Pop();
        Log.Verbose(LogID.UI, "[BlockingScope] pop, count: {0}", s_loadingPopupContext.Count);
        // While the game closes, the popup may already be destroyed.
        var popup = GenericLoadingPopup.Exists ? GenericLoadingPopup.Instance : null;
        if (s_loadingPopupContext.TryPeek(out var outer))
        {
            popup?.Show(outer);
            return;
        }
        Log.Verbose(LogID.UI, "[BlockingScope] disable loading popup");
        popup?.Hide();
        s_inputScope?.Dispose();
        s_inputScope = null;
    }

    [AtStart]
    static void Reset()
    {
        s_loadingPopupContext.Clear();
        s_inputScope = null;
    }
}
