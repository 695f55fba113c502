namespace Quorvik.Core.KVS;

/// <summary>Keeps a save in memory, in the form it has in a file.</summary>
public class HxKeyValueSaveMemoryStream(byte[]? data = null) : IKeyValueSaveFileStream
{
    public byte[]? Data { get; private set; } = data;
    public virtual string Name => "memory";

    public byte[]? Read() => Data;
    public byte[]? ReadBackup() => null;

    public void Write(IReadOnlyList<KeyValueSaveChunk> chunks)
    {
        var writer = OpenWrite();
        foreach (var chunk in chunks) writer.WriteChunk(chunk);
        Data = writer.ToBytes();
    }

    public void WriteBoth(IReadOnlyList<KeyValueSaveChunk> chunks) => Write(chunks);
    public void KeepDamaged(byte[] save) { }
    public void DeleteFile() => Data = null;

    /// <summary>Begins anew.</summary>
    protected virtual HxKeyValueSaveMemoryStreamWriter OpenWrite() => new();
}
