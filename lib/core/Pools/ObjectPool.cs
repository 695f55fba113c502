namespace Quorvik.Core;

/// <summary>Reuses objects that are created often.</summary>
public sealed class ObjectPool<T>(Action<T>? actionOnGet = null, Action<T>? actionOnRelease = null) where T : class, new()
{
    const int Most = 10_000;

    readonly Stack<T> m_objectPool = new(10);

    public T Get()
    {
        var element = m_objectPool.TryPop(out var free) ? free : new();
        actionOnGet?.Invoke(element);
        return element;
    }

    public void Release(T element)
    {
        System.Diagnostics.Debug.Assert(!m_objectPool.Contains(element), "Released twice.");
        actionOnRelease?.Invoke(element);
        if (m_objectPool.Count < Most) m_objectPool.Push(element);
    }
}

/// <summary>Reuses stacks, which are cleared when they are returned. This game doesn't use it.</summary>
public static class StackPool<T>
{
    static readonly ObjectPool<Stack<T>> s_stackPool = new(null, static stack => stack.Clear());

    public static Stack<T> Get() => s_stackPool.Get();
    public static void Release(Stack<T> toRelease) => s_stackPool.Release(toRelease);
}

/// <summary>Reuses collections, which are cleared but keep their capacity.</summary>
static class CollectionPool<TCollection, T> where TCollection : class, ICollection<T>, new()
{
    static readonly ObjectPool<TCollection> s_pool = new(null, static collection => collection.Clear());

    public static TCollection Get() => s_pool.Get();

    public static void Release(ref TCollection? collection)
    {
        if (collection != null) s_pool.Release(collection);
        collection = null;
    }
}
