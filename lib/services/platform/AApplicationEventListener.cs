using Quorvik.Core;

namespace Quorvik.PlatformServices;

/// <summary>
/// Follows the focus of the window. Platforms that show an overlay above the game report it with ChangeApplicationFocus.
/// </summary>
public abstract class AApplicationEventListener : IApplicationEventListener
{
    bool m_focused, m_overlayActive;

    public event Action<bool>? OnFocusChanged;

    public PlatformManager.InitialisationState InitState { get; private set; }

    public Task<bool> Initialise(ICoreService core)
    {
        InitState = PlatformManager.InitialisationState.Initialising;
        InitialiseInternal();
        Application.ApplicationFocused += ApplicationFocusChanged;
        InitState = PlatformManager.InitialisationState.Initialised;
        return Task.FromResult(true);
    }

    public void Shutdown()
    {
        Application.ApplicationFocused -= ApplicationFocusChanged;
        ShutdownInternal();
        InitState = PlatformManager.InitialisationState.None;
    }

    protected virtual void InitialiseInternal() { }
    protected virtual void ShutdownInternal() { }

    protected void ChangeApplicationFocus(bool hasFocus, bool overlayActive)
    {
        bool isSeen = hasFocus && !overlayActive, wasSeen = m_focused && !m_overlayActive;
        (m_focused, m_overlayActive) = (hasFocus, overlayActive);
        if (isSeen != wasSeen) OnFocusChanged?.Invoke(isSeen);
    }

    void ApplicationFocusChanged(bool hasFocus) => ChangeApplicationFocus(hasFocus, m_overlayActive);
}
