using Quorvik.TreeFlowManager;

namespace Quorvik.Windows;

/// <summary>
/// A screen or popup, on the root object of its state's scene. It opens nothing itself: it fires triggers. Its canvas is
/// switched on when it is shown, so a scene that is built with the canvas's object off costs nothing before.
/// </summary>
public abstract class Window : Component, IStatePushHandler, IStatePopHandler, IStateEnterHandler, IStateUnloadHandler
{
    readonly WindowTransitionList m_transitions = new();
    CancellationTokenSource? m_waitAndHideCancellation;
    SceneObject? m_lastSelected;
    bool m_initialised;

    /// <summary>How a window covers what is below: all of it, nothing while it speaks, or nothing at all.</summary>
    public enum Type { FullScreen, Popup, Overlay }

    /// <summary>The main canvas; without one given, the first at or below the window's object.</summary>
    public Canvas Canvas { get => field ??= Owner.GetBelow<Canvas>()!; init; }
    /// <summary>Shown, hidden and silenced together with the main canvas.</summary>
    public Canvas[] SecondaryCanvases { get; init; } = [];
    /// <summary>Shown and hidden together with the main canvas.</summary>
    public SceneObject[] SecondaryGameObjects { get; init; } = [];
    public Type WindowType { get; set; }
    /// <summary>Compare two of them to know which window lies above.</summary>
    public CanvasSortingOrder CanvasSortingOrder => CanvasSortingOrder.Get(Canvas);
    /// <summary>Input waits for the window to be in its place.</summary>
    public bool WaitForEnterTransition { get; set; } = true;
    /// <summary>What comes next waits for the window to be gone.</summary>
    public bool WaitForExitTransition { get; set; } = true;

    /// <summary>
    /// What Enter presses before the player has chosen anything; null to begin with the first arrow key. It is asked again as the window
    /// fills.
    /// </summary>
    protected virtual SceneObject? FirstSelected => null;

    /// <summary>Where the selection begins this time.</summary>
    public virtual SceneObject? Beginning => FirstSelected;

    /// <summary>The window's state is opened.</summary>
    public async Task OnPush(FlowContext context)
    {
        await EndHide();
        if (!m_initialised) m_transitions.Collect(Owner);
        m_initialised = true;
        WindowStack.Add(this);
        await OnBeforeShow(context);
        SetCanvasActive(true);
        m_transitions.Init();
        await OnShow(context);
        if (!m_transitions.HasEnter) return;
        if (context.UserDataCanCast<ISkipTranstions>())
        {
            m_transitions.SkipEnter();
            return;
        }
        m_transitions.Enter();
        if (WaitForEnterTransition) await m_transitions.WaitForEnter();
    }

    /// <summary>The window's state becomes the active one, also when what was above it has gone.</summary>
    public async Task OnEnter(FlowContext context)
    {
        if (WindowStack.Active is { } active)
        {
            active.m_lastSelected = Focus.Selected;
            await active.OnLostFocus(context);
        }
        WindowStack.SetVisibilityInSortedWindows(this);
        WindowStack.SetInteractivityInSortedWindow(this);
        WindowStack.Active = this;
        Focus.Home = Canvas.Owner;
        Focus.First = () => Beginning;
        if (m_lastSelected && Focus.CanReach(m_lastSelected)) Focus.Select(m_lastSelected);
        else Focus.Begin();
        await OnGainFocus(context);
    }

    /// <summary>The window's state is closed.</summary>
    public async Task OnPop(FlowContext context)
    {
        if (!m_initialised) return;
        try
        {
            if (WindowStack.Active == this) await OnLostFocus(context);
            WindowStack.Remove(this);
            await OnBeforeHide(context);
        }
        catch
        {
            // Whatever its own code does, the window must not stay in the way, and gives back what it holds.
            WindowStack.Remove(this);
            await Hide(context);
            throw;
        }
        if (!m_transitions.HasExit || context.UserDataCanCast<ISkipTranstions>())
        {
            await Hide(context);
            return;
        }
        m_transitions.Exit();
        if (WaitForExitTransition) await WaitAndHideSelf(context, CancellationToken.None);
        else
        {
            m_waitAndHideCancellation = new();
            WaitAndHideSelf(context.Clone(), m_waitAndHideCancellation.Token).Forget();
        }
    }

    /// <summary>A window that is still on its way out goes at once.</summary>
    public Task OnUnload() => EndHide();

    /// <summary>Fires a trigger of the flow.</summary>
    public bool Trigger(string triggerName) => FlowManager.Instance.Trigger(triggerName);

    /// <summary>Nothing can be seen yet; the place to wait for data.</summary>
    protected virtual Task OnBeforeShow(FlowContext context) => Task.CompletedTask;
    protected virtual Task OnShow(FlowContext context) => Task.CompletedTask;
    protected virtual Task OnBeforeHide(FlowContext context) => Task.CompletedTask;
    protected virtual Task OnHide(FlowContext context) => Task.CompletedTask;
    protected virtual Task OnLostFocus(FlowContext context) => Task.CompletedTask;
    protected virtual Task OnGainFocus(FlowContext context) => Task.CompletedTask;

    internal void SetCanvasActive(bool active)
    {
        Canvas.Owner.Active = active;
        foreach (var canvas in SecondaryCanvases) canvas.Owner.Active = active;
        foreach (var thing in SecondaryGameObjects) thing.Active = active;
    }

    internal void SetInteractivity(bool interactable)
    {
        SetCanvasInteractivity(Canvas, interactable);
        foreach (var canvas in SecondaryCanvases) SetCanvasInteractivity(canvas, interactable);
    }

    /// <summary>Looks stay as they are, and so does every control's own switch.</summary>
    static void SetCanvasInteractivity(Canvas canvas, bool interactable)
    {
        var gate = canvas.Owner.Get<CanvasGroup>();
        if (gate == null) canvas.Owner.Add(gate = new CanvasGroup());
        gate.TakesPointers = interactable;
    }

    async Task WaitAndHideSelf(FlowContext context, CancellationToken stop)
    {
        try
        {
            await m_transitions.WaitForExit(stop);
            m_transitions.KillExit();
            await Hide(context);
        }
        finally { m_waitAndHideCancellation = null; }
    }

    async Task Hide(FlowContext context)
    {
        SetCanvasActive(false);
        await OnHide(context);
    }

    async Task EndHide()
    {
        m_waitAndHideCancellation?.Cancel();
        while (m_waitAndHideCancellation != null) await Loop.NextFrame();
    }
}
