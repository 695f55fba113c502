namespace Quorvik.Core;

/// <summary>Base class of components that are called when their object is taken from the pool or returned.</summary>
public abstract class Poolable : Component
{
    /// <summary>The scope to which its copies belong.</summary>
    public int PoolScopeID { get; init; } = ObjectPoolScope.GenericScopeID;

    /// <summary>Called when the object is in its place but still inactive.</summary>
    public virtual void OnSpawn() { }
    /// <summary>Called when the object is inactive.</summary>
    public virtual void OnDespawn() { }
}

/// <summary>Stores to which pool an object belongs.</summary>
sealed class PoolTag(PooledSet set) : Component
{
    public PooledSet Set => set;
    public bool IsFree { get; set; }
    /// <summary>Increases with every return, so that an old delayed return doesn't affect the next user.</summary>
    public int Round { get; set; }
}
