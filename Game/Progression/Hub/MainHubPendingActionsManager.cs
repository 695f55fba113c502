using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>
/// Manages actions that wait for the player's return to the main hub. At most one of them opens something at a time: the first that has
/// something to show, in the order of the design table.
/// </summary>
sealed class MainHubPendingActionsManager : SimpleSingleton<MainHubPendingActionsManager>, ISingletonInitialiser
{
    readonly List<PendingAction> m_pendingActions = [];
    bool m_isDirty;

    /// <summary>Returns true when it has shown something; the others then wait for the next time.</summary>
    public delegate bool MainHubPendingActionDelegate();

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise MainHubPendingActionsManager finished");
        return Task.FromResult(true);
    }

    /// <summary>There is only one action of each type; a later registration replaces it.</summary>
    /// <param name="removeOnInvoke">Removes the action after its first call.</param>
    public void RegisterPendingAction(MainHubActionType action, MainHubPendingActionDelegate actionDelegate, bool removeOnInvoke)
    {
        if (m_pendingActions.Find(entry => entry.Action == action) is { } known)
        {
            (known.ActionDelegate, known.RemoveOnInvoke) = (actionDelegate, removeOnInvoke);
            return;
        }
        m_pendingActions.Add(new(action) { ActionDelegate = actionDelegate, RemoveOnInvoke = removeOnInvoke });
        m_isDirty = true;
    }

    public void RemovePendingAction(MainHubActionType action)
    {
        if (m_pendingActions.RemoveAll(entry => entry.Action == action) > 0) m_isDirty = true;
    }

    /// <summary>Does nothing when the hub is only passed on the way to another screen.</summary>
    public void ProcessPendingActionsOnMainHubEntry()
    {
        if (RestartFlowHandler.IsRestarting || HxDeepLinkManager.Instance.IsDeepLinking) return;
        Sort();
        for (int i = 0; i < m_pendingActions.Count;)
        {
            var entry = m_pendingActions[i];
            bool hasShown = Invoke(entry);
            int place = m_pendingActions.IndexOf(entry);
            if (place >= 0 && entry.RemoveOnInvoke) m_pendingActions.RemoveAt(place);
            if (hasShown) return;
            // The action may have removed itself or others.
            i = place < 0 ? Math.Min(i, m_pendingActions.Count) : entry.RemoveOnInvoke ? place : place + 1;
        }
    }

    /// <summary>
    /// Opens a popup above the main hub. A loading screen that still covers the hub stays until the popup is open. Otherwise the player
    /// would see the buttons for a moment and press one in vain.
    /// </summary>
    public static void OpenPopup(string name, object? context = null)
    {
        var flow = FlowManager.Instance;
        flow.ReliableTrigger(new TriggerCommand(name, context, flow.ShowingLoadingScreen, flow.ActiveLoadingScreen));
    }

    /// <summary>An error in one action must not affect the others.</summary>
    static bool Invoke(PendingAction entry)
    {
        try { return entry.ActionDelegate(); }
        catch (Exception error)
        {
            Log.Exception(LogID.UI, "{0}", error);
            return false;
        }
    }

    /// <summary>Actions that aren't in the table come last.</summary>
    void Sort()
    {
        if (!m_isDirty) return;
        m_isDirty = false;
        var table = BalancingManager.Get<MainHubActionTable>();
        var sorted = m_pendingActions.OrderBy(entry => table.GetSortOrder(entry.Action)).ToList();
        m_pendingActions.Clear();
        m_pendingActions.AddRange(sorted);
    }

    sealed class PendingAction(MainHubActionType action)
    {
        public MainHubActionType Action => action;
        public required MainHubPendingActionDelegate ActionDelegate { get; set; }
        public bool RemoveOnInvoke { get; set; }
    }
}
