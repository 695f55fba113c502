using Quorvik.Core.Logging;

/// <summary>
/// While it is open, the player is asked to wait and nothing takes input. Scopes may lie within each other; the innermost one says what
/// it is about.
/// </summary>
sealed class BlockingAsyncScope : IDisposable
{
    static readonly Stack<LoadingPopupContext> s_loadingPopupContext = [];
    static DisableInputActionMapsScope? s_inputScope;

    bool m_isOpen = true;

    /// <summary>Work that ends sooner is never seen.</summary>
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
        // When the game is closed, the popup may have gone before the work that it stood for.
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
