using Quorvik.Core;

namespace Quorvik.Graphics;

/// <summary>
/// Keeps pictures that are costly to draw, and counts who holds them. What nobody holds stays until its place is needed.
/// </summary>
/// <typeparam name="T">A texture, or an object that owns some.</typeparam>
/// <typeparam name="Data">What the drawing needs to know.</typeparam>
/// <typeparam name="Hash">Tells what a picture shows: equal hashes share one.</typeparam>
public sealed class TextureCacheManager<T, Data, Hash>(
    int initialCacheCapacity,
    int maxUnusedTextureCacheCount,
    TextureCacheManager<T, Data, Hash>.DelOnCreateTexture onCreateTexture,
    Action<T>? onReleaseTexture = null,
    TextureCacheManager<T, Data, Hash>.DelOnTextureUnused? onTextureUnused = null)
    where T : class
    where Hash : struct, IEquatable<Hash>
{
    /// <summary>The count of a picture that nobody holds and that no longer shows what its hash says.</summary>
    const int Flushed = -1;

    readonly List<ReferenceCountedTexture> m_cache = new(initialCacheCapacity);
    readonly int m_maxUnusedCacheCount = maxUnusedTextureCacheCount;
    readonly DelOnCreateTexture m_onCreateTexture = onCreateTexture;
    readonly Action<T>? m_onReleaseTexture = onReleaseTexture;
    readonly DelOnTextureUnused? m_onTextureUnused = onTextureUnused;

    /// <summary>Fills a texture that is free again, or a new one when it is given none.</summary>
    public delegate T DelOnCreateTexture(T? texture, Data data);

    /// <summary>Whether a texture that was just given back still shows what its hash says.</summary>
    public delegate bool DelOnTextureUnused(T texture);

    /// <summary>How many are kept that nobody holds.</summary>
    public int UnusedCount
    {
        get
        {
            int count = 0;
            foreach (var entry in m_cache)
                if (entry.ReferenceCount < 1) count++;
            return count;
        }
    }

    /// <summary>How many somebody holds.</summary>
    public int UsedCount => m_cache.Count - UnusedCount;

    /// <summary>To be given back with Release.</summary>
    public T GetOrCreateTexture(Hash hash, Data data)
    {
        ReferenceCountedTexture? oldest = null;
        foreach (var entry in m_cache)
        {
            if (entry.ReferenceCount >= 0 && entry.Hash.Equals(hash))
            {
                entry.UnusedTime = double.PositiveInfinity;
                entry.ReferenceCount++;
                return entry.Texture;
            }
            if (entry.ReferenceCount <= 0 && entry.UnusedTime < (oldest?.UnusedTime ?? double.PositiveInfinity)) oldest = entry;
        }

        if (oldest != null && UnusedCount >= m_maxUnusedCacheCount)
        {
            (oldest.Hash, oldest.ReferenceCount, oldest.UnusedTime) = (hash, 1, double.PositiveInfinity);
            return oldest.Texture = m_onCreateTexture(oldest.Texture, data);
        }

        var texture = m_onCreateTexture(null, data);
        m_cache.Add(new() { Hash = hash, Texture = texture });
        return texture;
    }

    /// <summary>Gives back what was asked for with this hash.</summary>
    public void Release(Hash hash)
    {
        int index = 0;
        while (index < m_cache.Count && (m_cache[index].ReferenceCount < 1 || !m_cache[index].Hash.Equals(hash))) index++;
        if (index == m_cache.Count) return;

        var released = m_cache[index];
        if (--released.ReferenceCount > 0) return;
        if (m_onTextureUnused?.Invoke(released.Texture) == false) released.ReferenceCount = Flushed;

        if (UnusedCount > m_maxUnusedCacheCount)
        {
            m_onReleaseTexture?.Invoke(released.Texture);
            m_cache.FastEraseAt(index);
        }
        else released.UnusedTime = Clock.FrameStart;
    }

    /// <summary>What nobody holds is drawn anew when it is next asked for.</summary>
    public void FlushUnused() => FlushUnused(static _ => true);

    public void FlushUnused(Predicate<Hash> match)
    {
        foreach (var entry in m_cache)
            if (entry.ReferenceCount == 0 && match(entry.Hash)) entry.ReferenceCount = Flushed;
    }

    sealed class ReferenceCountedTexture
    {
        public int ReferenceCount { get; set; } = 1;
        /// <summary>When it was last given back; never, while somebody holds it.</summary>
        public double UnusedTime { get; set; } = double.PositiveInfinity;
        public required Hash Hash { get; set; }
        public required T Texture { get; set; }
    }
}
