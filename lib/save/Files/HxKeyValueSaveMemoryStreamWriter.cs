namespace Quorvik.Core.KVS;

/// <summary>Writes a save into memory.</summary>
public class HxKeyValueSaveMemoryStreamWriter
{
    readonly MemoryStream m_memoryStream = new();

    public virtual void WriteChunk(in KeyValueSaveChunk chunk) => ChunkFormat.Write(m_memoryStream, chunk);

    public byte[] ToBytes() => m_memoryStream.ToArray();
}
