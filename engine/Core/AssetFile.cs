namespace Engine;

/// <summary>An asset that is read piece by piece or once more while it is used; its file stays open until nobody holds it.</summary>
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

    /// <summary>Any thread.</summary>
    public void Read(Span<byte> into, long from)
    {
        if (from < 0 || from + into.Length > Length) throw new EndOfStreamException("it ends too early");
        m_file.Read(into, m_entry.Offset + from);
        GC.KeepAlive(this);
    }

    /// <summary>All of it, as it was before packing; any thread.</summary>
    public byte[] Read()
    {
        var data = GC.AllocateUninitializedArray<byte>(Length);
        m_file.Read(m_entry, data);
        GC.KeepAlive(this);
        return data;
    }
}

/// <summary>An asset that may forget what it has handed on to the graphics card.</summary>
interface IForgetfulAsset
{
    /// <summary>Where it can be read once more.</summary>
    AssetFile File { set; }
}
