namespace Quorvik.UI;

/// <summary>A list of pictures; of two with the same key the first counts.</summary>
public sealed class InlineImageSet : AInlineImageSet
{
    readonly Dictionary<string, InlineImageInfo> m_images = [];
    readonly Dictionary<string, InlineImageInfo>.AlternateLookup<ReadOnlySpan<char>> m_byKey;

    public InlineImageSet(params IEnumerable<InlineImageInfo> images)
    {
        m_byKey = m_images.GetAlternateLookup<ReadOnlySpan<char>>();
        Fill(images);
    }

    public override InlineImageInfo? GetByKey(ReadOnlySpan<char> key) => m_byKey.TryGetValue(key, out var image) ? image : null;

    /// <summary>Other pictures from now on.</summary>
    public void Replace(params IEnumerable<InlineImageInfo> images)
    {
        m_images.Clear();
        Fill(images);
        Changed();
    }

    void Fill(IEnumerable<InlineImageInfo> images)
    {
        foreach (var image in images)
            if (image.Key.Length > 0) m_images.TryAdd(image.Key, image);
    }
}
