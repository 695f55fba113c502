using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.TreeFlowManager;

// Leaves and enters states one after another.
public partial class FlowManager
{
    readonly List<FlowState> m_pushed = [];
    LoadingCover? m_cover;
    FlowFailure? m_failure;
    object? m_arrivedWith;
    float m_invProgressCount = 1;
    int m_popCount;
    bool m_isProcessing;

    public bool ShowingLoadingScreen => ActiveLoadingScreen != null;
    public string? ActiveLoadingScreen => m_cover?.Name;
    /// <summary>Whether the last transition has shown a loading screen.</summary>
    protected bool WasCovered { get; private set; }

    /// <summary>The progress of unloading and loading, 0 to 1; 1 when there is no transition.</summary>
    public float TransitionProgress
    {
        get
        {
            if (m_state is TransitionState.Idle or TransitionState.SelfTransition or TransitionState.HidingLoading) return 1;
            float done = 0;
            if (m_state is TransitionState.PushingStates or TransitionState.EnteringState)
            {
                done = m_popCount;
                foreach (var state in m_pushList) done += state.LoadingProgress;
            }
            else foreach (var state in m_popList) done += state.UnloadingProgress;
            return done * m_invProgressCount;
        }
    }

    async Task ProcessFlow(FlowTransitionParams transition)
    {
        Log.Info(LogID.FLOW_SYSTEM, "ProcessFlow: {0}", Clock.Frame);
        m_isProcessing = true;
        m_failure = null;
        WasCovered = false;
        BeginDisableAllInput();
        SleepSupressionScope.Push();
        try
        {
            for (FlowTransitionParams? pass = transition; pass != null;) pass = await ProcessPass(pass.Value);
        }
        // The game was closed while a screen was opening.
        catch (OperationCanceledException) when (!this) { }
        catch (Exception error)
        {
            Report(error);
            ForgetWay();
            m_queuedTriggers.Clear();
        }
        finally
        {
            EndDisableAllInput();
            SleepSupressionScope.Pop();
            m_isProcessing = false;
            CurrentTransitionState = TransitionState.Idle;
        }
        NotifyComplete();
    }

    void NotifyComplete()
    {
        try { ActiveState?.OnFlowComplete(m_context); }
        catch (Exception error) { Report(error); }
        if (m_failure is not { } failure) return;
        m_failure = null;
        Raise(OnTransitionFailed, failure);
    }

    /// <summary>
    /// Runs all transitions under one loading screen. Returns the transition that was requested while the screen was closing, if any.
    /// </summary>
    async Task<FlowTransitionParams?> ProcessPass(FlowTransitionParams transition)
    {
        await ChangeCover(transition);
        Raise(OnTransitionBegin);
        await TraverseToStateOperation(transition.From, transition.Target);
        while (m_queuedTriggers.TryDequeue(out var next))
        {
            Log.Info(LogID.FLOW_SYSTEM, "Dequeued trigger {0}. There are {1} triggers left in the queue.", next.Trigger,
                m_queuedTriggers.Count);
            if (!TrySetUpQueued(next, out transition)) break;
            await ChangeCover(transition);
            await TraverseToStateOperation(transition.From, transition.Target);
        }
        Raise(OnTransitionCompleted);
        await HideCover();
        if (!m_queuedTriggers.TryDequeue(out var late) || !TrySetUpQueued(late, out transition)) return null;
        Log.Info(LogID.FLOW_SYSTEM, "Flow completed but new triggers were enqueued. Reprocessing queue.");
        return transition;
    }

    /// <summary>If a queued trigger leads to no state, the triggers after it are dropped.</summary>
    bool TrySetUpQueued(in TriggerCommand command, out FlowTransitionParams transition)
    {
        if (SetUpTrigger(command, out transition)) return true;
        m_queuedTriggers.Clear();
        return false;
    }

    /// <summary>Opens the loading screen, unless it is already open.</summary>
    async Task ChangeCover(FlowTransitionParams transition)
    {
        if (transition.LoadingScreen == ActiveLoadingScreen) return;
        await HideCover();
        if (transition.LoadingScreen == null) return;
        WasCovered = true;
        SetPlaces(transition.Target);
        CurrentTransitionState = TransitionState.ShowingLoading;
        UpdateLoadingProgress();
        await (m_cover ??= new(FlowMachine)).ShowLoadingAsync(transition.LoadingScreen, m_context);
        // The first loading screen has to be drawn before loading begins.
        if (ActiveState == null) await Loop.EndOfFrame();
    }

    async Task HideCover()
    {
        if (!ShowingLoadingScreen) return;
        CurrentTransitionState = TransitionState.HidingLoading;
        await m_cover!.HideLoadingAsync(m_context);
    }

    async Task TraverseToStateOperation(FlowState? from, FlowState target, InterruptState interruptState = InterruptState.None)
    {
        if (ActiveState == target && m_popList.Count == 0)
        {
            await TriggerToSelf(target);
            return;
        }
        CurrentTransitionState = TransitionState.PopingStates;
        if (!FlowMachine.ListStateTraversal(from, target, m_popList, m_pushList))
        {
            Log.Error(LogID.FLOW_SYSTEM, "Cannot traverse from {0} to {1} state. They are not within the same FlowMachine!", NameOf(from),
                target.Name);
            m_queuedTriggers.Clear();
            ForgetWay();
            CurrentTransitionState = TransitionState.Idle;
            return;
        }
        UpdateLoadingProgress();
        SetPlaces(target);
        if (interruptState == InterruptState.None) Raise(OnStateChangeStart, m_context);
        // A state that interrupted the flow in OnPush was never entered, so it must not be exited.
        await LeaveStates(exits: interruptState != InterruptState.FromPush);
        try { await EnterStates(target); }
        catch (InterruptFlowException interruption)
        {
            await ResolveInterruptStateOperation(interruption, target);
            return;
        }
        catch (Exception error) when (this) { await GoBack(target, error); }
        ForgetWay();
    }

    /// <summary>The state that threw the exception becomes the active one, and the flow continues with its trigger.</summary>
    async Task ResolveInterruptStateOperation(InterruptFlowException interruption, FlowState target)
    {
        Log.Warning(LogID.FLOW_SYSTEM, "A flow has been interrupted! Cancelling all pending queued triggers.");
        var interruptState = m_state == TransitionState.EnteringState ? InterruptState.FromEnter : InterruptState.FromPush;
        ActiveState = interruptState == InterruptState.FromEnter ? target : m_pushed[^1];
        m_queuedTriggers.Clear();
        ForgetWay();
        if (SetUpTrigger(new(interruption.Trigger, interruption.Context), out var transition))
        {
            await TraverseToStateOperation(transition.From, transition.Target, interruptState);
            return;
        }
        Log.Error(LogID.FLOW_SYSTEM, "Failed to resolve flow interruption!");
        // The state is open but was not entered, so it is entered now.
        if (interruptState == InterruptState.FromPush) await StayAt(ActiveState);
        ForgetWay();
    }

    async Task TriggerToSelf(FlowState state)
    {
        CurrentTransitionState = TransitionState.SelfTransition;
        SetPlaces(state);
        try { await state.OnTriggerToSelf(m_context); }
        catch (Exception error) { Fail(state, m_context.UserDataOrNull<object>(), error, isBack: true); }
        m_context.ClearUserData();
    }

    /// <summary>Errors while leaving a state are logged and don't stop the transition.</summary>
    async Task LeaveStates(bool exits)
    {
        if (exits) CurrentTransitionState = TransitionState.ExitingState;
        if (exits && ActiveState != null)
            try { await ActiveState.OnExit(m_context); }
            catch (Exception error) { Report(error); }
        foreach (var state in m_popList) await Pop(state);
    }

    async Task Pop(FlowState state)
    {
        var parent = state.Parent;
        try { await state.OnPop(m_context); }
        catch (Exception error) { Report(error); }
        m_context.CurrentTraversingState = parent;
    }

    async Task EnterStates(FlowState target)
    {
        CurrentTransitionState = TransitionState.PushingStates;
        for (int i = m_pushList.Count - 1; i >= 0; i--)
        {
            m_pushed.Add(m_pushList[i]);
            await m_pushList[i].OnPush(m_context);
            m_context.CurrentTraversingState = m_pushList[i];
        }
        CurrentTransitionState = TransitionState.EnteringState;
        Raise(OnTargetStateEnter, m_context);
        await target.OnEnter(m_context);
        Arrive(target);
    }

    void Arrive(FlowState target)
    {
        ActiveState = target;
        m_arrivedWith = m_context.UserDataOrNull<object>();
        Raise(OnStateChangeEnd, m_context);
    }

    /// <summary>Returns to the previous state after the new one could not be opened.</summary>
    async Task GoBack(FlowState target, Exception error)
    {
        object? carried = m_context.UserDataOrNull<object>();
        m_queuedTriggers.Clear();
        await UndoPushes();
        var last = ActiveState;
        bool isBack = last != null && await TryReturn(last);
        if (!isBack) await StayAt(m_context.CurrentTraversingState);
        Fail(target, carried, error, isBack);
    }

    async Task UndoPushes()
    {
        for (int i = m_pushed.Count - 1; i >= 0; i--) await Pop(m_pushed[i]);
        m_pushed.Clear();
        m_pushList.Clear();
        m_popList.Clear();
    }

    async Task<bool> TryReturn(FlowState last)
    {
        m_context.TargetActiveState = last;
        m_context.SetUserData(m_arrivedWith);
        FlowMachine.ListStateTraversal(m_context.CurrentTraversingState, last, m_popList, m_pushList);
        try
        {
            await EnterStates(last);
            return true;
        }
        catch (Exception error)
        {
            Report(error);
            await UndoPushes();
            return false;
        }
    }

    /// <summary>Makes the deepest state that is still open the active one.</summary>
    async Task StayAt(FlowState? state)
    {
        m_context.TargetActiveState = ActiveState = state;
        m_context.ClearUserData();
        if (state == null) return;
        try { await state.OnEnter(m_context); }
        catch (Exception error) { Report(error); }
        Arrive(state);
    }

    void Fail(FlowState target, object? carried, Exception error, bool isBack)
    {
        Report(error);
        m_failure = new(target, carried, error, isBack);
    }

    void SetPlaces(FlowState target)
    {
        m_context.LastActiveState = m_context.CurrentTraversingState = ActiveState;
        m_context.TargetActiveState = target;
    }

    void ForgetWay()
    {
        m_context.ClearUserData();
        m_popList.Clear();
        m_pushList.Clear();
        m_pushed.Clear();
    }

    void UpdateLoadingProgress()
    {
        int count = m_popCount = 0;
        foreach (var state in m_pushList) count += state.TrackProgress(loading: true);
        foreach (var state in m_popList) m_popCount += state.TrackProgress(loading: false);
        m_invProgressCount = 1f / Math.Max(1, count + m_popCount);
    }
}
