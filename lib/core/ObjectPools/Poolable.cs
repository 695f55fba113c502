namespace Quorvik.Core;

/// <summary>Is told when its object is taken from the pool and given back.</summary>
public abstract class Poolable : Component
{
    /// <summary>The scope that its copies live in.</summary>
    public int PoolScopeID { get; init; } = ObjectPoolScope.GenericScopeID;

    /// <summary>The object is placed, and still switched off.</summary>
    public virtual void OnSpawn() { }
    /// <summary>The object is switched off.</summary>
    public virtual void OnDespawn() { }
}

/// <summary>Remembers where a pooled object belongs, whatever it is called meanwhile.</summary>
sealed class PoolTag(PooledSet set) : Component
{
    public PooledSet Set => set;
    public bool IsFree { get; set; }
    /// <summary>Counts up with every return, so that an old delayed one is not for the next user.</summary>
    public int Round { get; set; }
}
