using System.Runtime.InteropServices;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Measures distance and visibility of objects from one position, and calls the listeners.</summary>
sealed partial class ProximityObserver(
    int observerId, ProximityObserver.DistanceType distanceType, ProximityVisibilityTest allowedVisibilityTest,
    bool ignoreNearFarClipPlanes, uint occlusionTestLayerMask)
{
    readonly List<AProximityListener> m_proximityListener = [];
    readonly List<AVisibilityListener> m_visibilityListener = [];
    readonly List<Report<ProximityState>> m_proximityReports = [];
    readonly List<Report<ProximityVisibilityState>> m_visibilityReports = [];

    /// <summary>Whether differences in height count.</summary>
    public enum DistanceType { Distance2D, Distance3D }

    public int ObserverId => observerId;
    public bool Active { get; set; } = true;
    public Transform? OriginTarget { get; set; }
    public IEye? Camera { get; set; }

    public void Add(AProximityListener listener) => Add(m_proximityListener, listener);
    public void Add(AVisibilityListener listener) => Add(m_visibilityListener, listener);
    public void RemoveProximityListener(Delegate callback) => Remove(m_proximityListener, callback);
    public void RemoveVisibilityListener(Delegate callback) => Remove(m_visibilityListener, callback);

    /// <summary>Collects all changes since the last call. The listeners are called later, so that nothing changes meanwhile.</summary>
    public void Gather(ReadOnlySpan<ProximityObjects> kinds, List<IProximityObject> removed)
    {
        foreach (var listener in m_proximityListener)
            foreach (var one in removed)
                if (listener.IsActive && listener.Accepts(one)) m_proximityReports.Add(new(listener, one, ProximityState.IsRemoved));
        for (int kind = 0; kind < kinds.Length; kind++)
        {
            GatherVisibility(kinds[kind], CollectionsMarshal.AsSpan(m_data[kind]));
            GatherDistances(kinds[kind], CollectionsMarshal.AsSpan(m_data[kind]));
        }
        foreach (var listener in m_proximityListener) listener.IsActive = true;
        foreach (var listener in m_visibilityListener) listener.IsActive = true;
    }

    /// <summary>Calls the listeners. They may add and remove listeners, objects, and even this observer.</summary>
    public void CallListeners(ProximityManager manager)
    {
        CallListeners(m_visibilityReports, manager);
        CallListeners(m_proximityReports, manager);
    }

    /// <summary>Discards all reports, so that no listener is called any more.</summary>
    public void Close()
    {
        m_visibilityReports.Clear();
        m_proximityReports.Clear();
    }

    void GatherVisibility(ProximityObjects objects, ReadOnlySpan<ProximityObjectData> data)
    {
        foreach (var listener in m_visibilityListener)
            for (int i = 0; i < data.Length; i++)
            {
                var state = data[i].CurrentVisibilityState;
                if (listener.IsActive && state == data[i].PreviousVisibilityState || !listener.Accepts(objects[i])) continue;
                m_visibilityReports.Add(new(listener, objects[i], state));
            }
    }

    void GatherDistances(ProximityObjects objects, ReadOnlySpan<ProximityObjectData> data)
    {
        foreach (var listener in m_proximityListener)
        {
            float reach = listener.Radius;
            for (int i = 0; i < data.Length; i++)
                if ((!listener.IsActive || data[i].HasCrossed(reach)) && listener.Accepts(objects[i]))
                    m_proximityReports.Add(new(listener, objects[i], data[i].StateWithin(reach)));
        }
    }

    static void CallListeners<TState>(List<Report<TState>> reports, ProximityManager manager)
    {
        for (int i = 0; i < reports.Count; i++)
        {
            var (listener, one, state) = reports[i];
            if (listener.IsGone || state is not ProximityState.IsRemoved && !manager.IsRegistered(one)) continue;
            try { listener.InvokeCallback(one, state); }
            catch (Exception error) { Log.Exception(LogID.GAMEPLAY_SYSTEMS, "{0}", error); }
        }
        reports.Clear();
    }

    static void Add<TListener>(List<TListener> listeners, TListener listener) where TListener : AObserverListener
    {
        if (listeners.Exists(other => other.Delegate.Equals(listener.Delegate)))
            Log.Error(LogID.GAMEPLAY_SYSTEMS, "Cannot register callback twice!");
        else listeners.Add(listener);
    }

    static void Remove<TListener>(List<TListener> listeners, Delegate callback) where TListener : AObserverListener
    {
        int at = listeners.FindIndex(other => other.Delegate.Equals(callback));
        if (at < 0) return;
        listeners[at].IsGone = true;
        listeners.FastEraseAt(at);
    }

    readonly record struct Report<TState>(AObserverListener<TState> Listener, IProximityObject One, TState State);
}
