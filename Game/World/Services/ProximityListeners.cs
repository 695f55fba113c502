/// <summary>Told when something comes near an observer, goes away from it, or is no more.</summary>
delegate void ProximityChangeDelegate<in T>(T one, ProximityState state);

/// <summary>Told when something comes into view or is hidden.</summary>
delegate void VisibilityChangeDelegate<in T>(T one, ProximityVisibilityState state);

/// <summary>Somebody who hears of one kind of things.</summary>
abstract class AObserverListener
{
    /// <summary>It has heard of everything there is, and from now on hears of changes.</summary>
    public bool IsActive { get; set; }
    /// <summary>It hears nothing more, not even of what was noticed already.</summary>
    public bool IsGone { get; set; }

    public abstract Delegate Delegate { get; }
    public abstract bool Hears(IProximityObject one);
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
    public override bool Hears(IProximityObject one) => one is T;
    public override void InvokeCallback(IProximityObject one, ProximityState state) => callback((T)one, state);
}

abstract class AVisibilityListener : AObserverListener<ProximityVisibilityState>;

sealed class VisibilityListener<T>(VisibilityChangeDelegate<T> callback) : AVisibilityListener where T : class
{
    public override Delegate Delegate => callback;
    public override bool Hears(IProximityObject one) => one is T;
    public override void InvokeCallback(IProximityObject one, ProximityVisibilityState state) => callback((T)one, state);
}
