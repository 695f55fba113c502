namespace Engine;

/// <summary>An asset that is read in parts, or again later. Its file stays open as long as the asset is in use.</summary>
sealed class AssetFile
{
    readonly BundleFile m_file;
    readonly BundleEntry m_entry;

    public AssetFile(BundleFile file, BundleEntry entry)
    {
        if (!file.TryEnter()) throw new ObjectDisposedException(file.Name);
        (m_file, m_entry) = (file, entry);
    }

    ~AssetFile() => m_file?.Leave();

    public int Length => m_entry.Length;

    /// <summary>Safe to call on any thread.</summary>
    public void Read(Span<byte> into, long from)
    {
        if (from < 0 || from + into.Length > Length) throw new EndOfStreamException("it ends too early");
        m_file.Read(into, m_entry.Offset + from);
        GC.KeepAlive(this);
    }

    /// <summary>The whole asset, unpacked; return it to Buffers. Safe to call on any thread.</summary>
    public Memory<byte> Read()
    {
        var data = Buffers.Rent(Length);
        m_file.Read(m_entry, data.Span);
        GC.KeepAlive(this);
        return data;
    }
}

/// <summary>An asset that may free its data after copying it to the graphics card.</summary>
interface IForgetfulAsset
{
    /// <summary>Where the data can be read again.</summary>
    AssetFile File { set; }
}
