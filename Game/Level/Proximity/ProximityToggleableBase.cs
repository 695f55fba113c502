/// <summary>An object that only runs while the player is near, to save processor time and sound.</summary>
abstract class ProximityToggleableBase : Component, ITransformProximityObject
{
    bool m_isInitialized;

    /// <summary>In metres.</summary>
    public float ToggleDistance { get; init; } = 50;
    public virtual float Radius => ToggleDistance;
    /// <summary>Null until the distance is known.</summary>
    public bool? IsNear { get; private set; }

    /// <summary>Called when the player comes near or moves away.</summary>
    internal void Toggle(bool isNear)
    {
        if (IsNear == isNear) return;
        IsNear = isNear;
        if (isNear) Resume();
        else Pause();
    }

    protected sealed override void OnEnable() => HandleEnable();
    protected sealed override void OnDisable() => HandleDisable();
    protected sealed override void OnDestroy() => HandleDestroy();

    protected virtual void HandleEnable()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.RegisterProximityObject(this);
        if (m_isInitialized) return;
        Init();
        Pause();
        m_isInitialized = true;
    }

    protected virtual void HandleDisable()
    {
        Pause();
        IsNear = null;
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }

    /// <summary>Called when the object is destroyed, after it was paused.</summary>
    protected virtual void HandleDestroy() { }

    /// <summary>Called once, before the first pause.</summary>
    protected abstract void Init();
    protected abstract void Pause();
    protected abstract void Resume();
}
