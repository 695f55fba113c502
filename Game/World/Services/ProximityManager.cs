using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Tracks which objects are near an observer and which are visible. Objects register themselves; listeners register a callback for an
/// observer: `RegisterProximityListener&lt;JumpingObstacle&gt;(ProximityManager.Rider, OnFenceNear, 15)`. Each change is reported once, at
/// the end of a frame.
/// </summary>
sealed class ProximityManager : SceneSingleton<ProximityManager>, ISingletonInitialiser
{
    /// <summary>The observer at the player's horse, with the riding camera.</summary>
    public const int Rider = 0;
    /// <summary>The observer at the camera of the large map.</summary>
    public const int ScoutMap = 1;
    /// <summary>The observer at the centre of the minimap.</summary>
    public const int Minimap = 2;
    /// <summary>The observer of photo mode.</summary>
    public const int Photos = 3;

    const int Moving = 0, Static = 1;

    readonly List<ProximityObserver> m_observers = [], m_reporting = [];
    readonly ProximityObjects[] m_objects = [new(), new()];
    readonly List<IProximityObject> m_pendingRemovedProximityObjects = [];

    /// <summary>The layers that hide objects; see SolidLayers.</summary>
    public uint OcclusionTestLayerMask { get; init; } = Layers.Mask("Default");
    public bool Initialised { get; private set; }

    public Task<bool> Initialise()
    {
        Initialised = true;
        Log.Info(LogID.BOOT, "Initialise ProximityManager finished");
        return Task.FromResult(true);
    }

    public void AddObserver(int observerId, ProximityObserver.DistanceType distanceType, ProximityVisibilityTest allowedVisibilityTest,
        bool ignoreNearFarClipPlanes = false)
    {
        if (Find(observerId) != null)
        {
            Log.Error(LogID.HX_CORE, "Cannot add observer! Observer with id {0} already exist!", observerId);
            return;
        }
        var observer = new ProximityObserver(observerId, distanceType, allowedVisibilityTest, ignoreNearFarClipPlanes,
            OcclusionTestLayerMask);
        for (int kind = 0; kind < m_objects.Length; kind++)
            for (int i = 0; i < m_objects[kind].Count; i++) observer.AddObject(kind, m_objects[kind][i]);
        m_observers.Add(observer);
    }

    public void RemoveObserver(int observerId)
    {
        if (FindFor("remove observer", observerId) is not { } observer) return;
        observer.Close();
        m_observers.Remove(observer);
    }

    /// <summary>Sets the position and camera of an observer. If both are null, it detects nothing.</summary>
    public void SetObserverTarget(int observerId, Transform? originTarget, IEye? camera)
    {
        if (FindFor("set observer target", observerId) is { } observer) (observer.OriginTarget, observer.Camera) = (originTarget, camera);
    }

    public void UnsetObserverTarget(int observerId)
    {
        if (Find(observerId) is { } observer) (observer.OriginTarget, observer.Camera) = (null, null);
    }

    public void SetObserverActive(int observerId, bool active) => FindFor("set observer active state", observerId)?.Active = active;
    public bool IsObserverActive(int observerId) => Find(observerId)?.Active ?? false;

    public void RegisterProximityObject(IStaticProximityObject one) => Register(Static, one, one.WorldPosition);
    public void RegisterProximityObject(ITransformProximityObject one) => Register(Moving, one, one.Transform.Position);
    public void UnregisterProximityObject(IStaticProximityObject one) => Unregister(Static, one);
    public void UnregisterProximityObject(ITransformProximityObject one) => Unregister(Moving, one);
    public bool IsRegistered(IProximityObject one) => m_objects[Moving].Has(one) || m_objects[Static].Has(one);

    /// <summary>
    /// Registers a callback. It is first called for all objects, and then whenever one comes into the radius or leaves it.
    /// </summary>
    public void RegisterProximityListener<T>(int observerId, ProximityChangeDelegate<T> callback, float radius) where T : class =>
        FindFor("register listener", observerId)?.Add(new ProximityListener<T>(callback, radius));

    /// <summary>Registers a callback. It is first called for all objects, and then whenever one becomes visible or hidden.</summary>
    public void RegisterVisibilityListener<T>(int observerId, VisibilityChangeDelegate<T> callback) where T : class =>
        FindFor("register listener", observerId)?.Add(new VisibilityListener<T>(callback));

    public void UnregisterProximityListener<T>(int observerId, ProximityChangeDelegate<T> callback) where T : class =>
        Find(observerId)?.RemoveProximityListener(callback);

    public void UnregisterVisibilityListener<T>(int observerId, VisibilityChangeDelegate<T> callback) where T : class =>
        Find(observerId)?.RemoveVisibilityListener(callback);

    protected override void OnLateUpdate()
    {
        if (!Initialised) return;
        foreach (var observer in m_observers) observer.Gather(m_objects, m_pendingRemovedProximityObjects);
        m_pendingRemovedProximityObjects.Clear();
        m_reporting.AddRange(m_observers);
        foreach (var observer in m_reporting) observer.CallListeners(this);
        m_reporting.Clear();
        m_objects[Moving].UpdatePositions();
        foreach (var observer in m_observers) observer.Measure(m_objects);
    }

    void Register(int kind, IProximityObject one, Vector3 place)
    {
        if (!m_objects[kind].TryAdd(one, place)) return;
        foreach (var observer in m_observers) observer.AddObject(kind, one);
    }

    void Unregister(int kind, IProximityObject one)
    {
        if (!m_objects[kind].TryRemove(one, out int number)) return;
        foreach (var observer in m_observers) observer.RemoveObject(kind, number);
        m_pendingRemovedProximityObjects.Add(one);
    }

    ProximityObserver? Find(int observerId)
    {
        foreach (var observer in m_observers)
            if (observer.ObserverId == observerId) return observer;
        return null;
    }

    ProximityObserver? FindFor(string wish, int observerId)
    {
        var observer = Find(observerId);
        if (observer == null) Log.Error(LogID.HX_CORE, "Cannot {0}! Observer with id {1} not found!", wish, observerId);
        return observer;
    }
}
