using Quorvik.Core.KVS.IO;

/// <summary>Writes only the selected parts.</summary>
sealed class SelectiveChunkMemoryStreamWriter(HashSet<uint> includedChunkIds, Action<byte[]> onComplete)
    : HxKeyValueSaveMemoryStreamWriter(onComplete)
{
    public override void WriteChunk(in KeyValueSaveChunk chunk)
    {
        if (includedChunkIds.Contains(chunk.ChunkId)) base.WriteChunk(chunk);
    }
}
