using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// What waits for the player to come home. One thing at most interrupts a homecoming: the first that has something to show, in the order of
/// the design table.
/// </summary>
sealed class MainHubPendingActionsManager : SimpleSingleton<MainHubPendingActionsManager>, ISingletonInitialiser
{
    readonly List<PendingAction> m_pendingActions = [];
    bool m_isDirty;

    /// <summary>True when it has shown something, so that all else waits for the next time.</summary>
    public delegate bool MainHubPendingActionDelegate();

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise MainHubPendingActionsManager finished");
        return Task.FromResult(true);
    }

    /// <summary>There is one of each type; a later one takes its place.</summary>
    /// <param name="removeOnInvoke">It is asked once, not at every homecoming.</param>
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

    /// <summary>Not while somebody is only passing through.</summary>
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
            // An action may have taken others out, itself among them.
            i = place < 0 ? Math.Min(i, m_pendingActions.Count) : entry.RemoveOnInvoke ? place : place + 1;
        }
    }

    /// <summary>One that fails must not keep the others waiting.</summary>
    static bool Invoke(PendingAction entry)
    {
        try { return entry.ActionDelegate(); }
        catch (Exception error)
        {
            Log.Exception(LogID.UI, "{0}", error);
            return false;
        }
    }

    /// <summary>What the table doesn't name comes last.</summary>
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
