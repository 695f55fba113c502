namespace Engine;

/// <summary>An asset that is read piece by piece while it is used; its file stays open until nobody holds it.</summary>
sealed class AssetFile
{
    readonly BundleFile m_file;
    readonly long m_offset;

    public AssetFile(BundleFile file, BundleEntry entry)
    {
        if (!file.TryEnter()) throw new ObjectDisposedException(file.Name);
        (m_file, m_offset, Length) = (file, entry.Offset, entry.Length);
    }

    ~AssetFile() => m_file?.Leave();

    public int Length { get; }

    /// <summary>Any thread.</summary>
    public void Read(Span<byte> into, long from)
    {
        if (from < 0 || from + into.Length > Length) throw new EndOfStreamException("it ends too early");
        m_file.Read(into, m_offset + from);
        GC.KeepAlive(this);
    }
}
