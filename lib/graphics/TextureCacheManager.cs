using Quorvik.Core;

namespace Quorvik.Graphics;

/// <summary>Caches textures that are slow to draw, and counts their users. Unused ones are kept until their place is needed.</summary>
/// <typeparam name="T">A texture, or an object that owns textures.</typeparam>
/// <typeparam name="Data">The data needed to draw it.</typeparam>
/// <typeparam name="Hash">Identifies the contents: requests with equal hashes share a texture.</typeparam>
public sealed class TextureCacheManager<T, Data, Hash>(
    int initialCacheCapacity,
    int maxUnusedTextureCacheCount,
    TextureCacheManager<T, Data, Hash>.DelOnCreateTexture onCreateTexture,
    Action<T>? onReleaseTexture = null,
    TextureCacheManager<T, Data, Hash>.DelOnTextureUnused? onTextureUnused = null)
    where T : class
    where Hash : struct, IEquatable<Hash>
{
    /// <summary>The reference count of an unused texture whose contents are outdated.</summary>
    const int Flushed = -1;

    readonly List<ReferenceCountedTexture> m_cache = new(initialCacheCapacity);
    readonly int m_maxUnusedCacheCount = maxUnusedTextureCacheCount;
    readonly DelOnCreateTexture m_onCreateTexture = onCreateTexture;
    readonly Action<T>? m_onReleaseTexture = onReleaseTexture;
    readonly DelOnTextureUnused? m_onTextureUnused = onTextureUnused;

    /// <summary>Draws into an unused texture, or into a new one if texture is null.</summary>
    public delegate T DelOnCreateTexture(T? texture, Data data);

    /// <summary>Returns whether the contents of a released texture are still valid.</summary>
    public delegate bool DelOnTextureUnused(T texture);

    /// <summary>The number of cached textures that are not in use.</summary>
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

    /// <summary>The number of textures in use.</summary>
    public int UsedCount => m_cache.Count - UnusedCount;

    /// <summary>Call Release afterwards.</summary>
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

    /// <summary>Releases one request with this hash.</summary>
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

    /// <summary>Unused textures are drawn again when they are next requested.</summary>
    public void FlushUnused() => FlushUnused(static _ => true);

    public void FlushUnused(Predicate<Hash> match)
    {
        foreach (var entry in m_cache)
            if (entry.ReferenceCount == 0 && match(entry.Hash)) entry.ReferenceCount = Flushed;
    }

    sealed class ReferenceCountedTexture
    {
        public int ReferenceCount { get; set; } = 1;
        /// <summary>The time of the last release; infinite while the texture is in use.</summary>
        public double UnusedTime { get; set; } = double.PositiveInfinity;
        public required Hash Hash { get; set; }
        public required T Texture { get; set; }
    }
}
