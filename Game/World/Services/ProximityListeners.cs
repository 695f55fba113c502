/// <summary>Called when an object has come near an observer, has gone away from it, or was removed.</summary>
delegate void ProximityChangeDelegate<in T>(T one, ProximityState state);

/// <summary>Called when an object has become visible or hidden.</summary>
delegate void VisibilityChangeDelegate<in T>(T one, ProximityVisibilityState state);

/// <summary>A listener for one type of objects.</summary>
abstract class AObserverListener
{
    /// <summary>True once it was told about all existing objects; from then on it is told only about changes.</summary>
    public bool IsActive { get; set; }
    /// <summary>True if it was removed. It isn't called any more, even for changes that were detected before.</summary>
    public bool IsGone { get; set; }

    public abstract Delegate Delegate { get; }
    public abstract bool Accepts(IProximityObject one);
}

abstract class AObserverListener<TState> : AObserverListener
{
    public abstract void InvokeCallback(IProximityObject one, TState state);
}

abstract class AProximityListener(float radius) : AObserverListener<ProximityState>
{
    public float Radius => radius;
}

sealed class ProximityListener<T>(ProximityChangeDelegate<T> callback, float radius) : AProximityListener(radius) where T : class
{
    public override Delegate Delegate => callback;
    public override bool Accepts(IProximityObject one) => one is T;
    public override void InvokeCallback(IProximityObject one, ProximityState state) => callback((T)one, state);
}

abstract class AVisibilityListener : AObserverListener<ProximityVisibilityState>;

sealed class VisibilityListener<T>(VisibilityChangeDelegate<T> callback) : AVisibilityListener where T : class
{
    public override Delegate Delegate => callback;
    public override bool Accepts(IProximityObject one) => one is T;
    public override void InvokeCallback(IProximityObject one, ProximityVisibilityState state) => callback((T)one, state);
}
