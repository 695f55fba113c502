using System.Text;

namespace Quorvik.Core;

/// <summary>
/// A pooled list for one block: `using var scope = new ListPoolScope&lt;int&gt;();`. Only for the main thread; a scope must not be
/// copied.
/// </summary>
public struct ListPoolScope<T> : IDisposable
{
    List<T>? m_list;

    public List<T> List => m_list ??= CollectionPool<List<T>, T>.Get();
    public void Dispose() => CollectionPool<List<T>, T>.Release(ref m_list);
}

/// <summary>A pooled set for one block.</summary>
public struct HashSetPoolScope<T> : IDisposable
{
    HashSet<T>? m_hashSet;

    public HashSet<T> HashSet => m_hashSet ??= CollectionPool<HashSet<T>, T>.Get();
    public void Dispose() => CollectionPool<HashSet<T>, T>.Release(ref m_hashSet);
}

/// <summary>A pooled dictionary for one block. This game doesn't use it.</summary>
public struct DictionaryPoolScope<K, V> : IDisposable where K : notnull
{
    Dictionary<K, V>? m_dictionary;

    public Dictionary<K, V> Dictionary => m_dictionary ??= CollectionPool<Dictionary<K, V>, KeyValuePair<K, V>>.Get();
    public void Dispose() => CollectionPool<Dictionary<K, V>, KeyValuePair<K, V>>.Release(ref m_dictionary);
}

/// <summary>A pooled StringBuilder for one block; works on any thread.</summary>
public struct SharedStringBuilderScope : IDisposable
{
    StringBuilder? m_builder;

    public StringBuilder Builder => m_builder ??= StringUtils.Pop();
    public override string ToString() => Builder.ToString();

    public void Dispose()
    {
        StringUtils.Push(m_builder);
        m_builder = null;
    }
}
