using Quorvik.Core.KVS;

/// <summary>Leaves out all other parts.</summary>
sealed class SelectiveChunkMemoryStreamWriter(HashSet<uint> includedChunkIds) : HxKeyValueSaveMemoryStreamWriter
{
    public override void WriteChunk(in KeyValueSaveChunk chunk)
    {
        if (includedChunkIds.Contains(chunk.Id)) base.WriteChunk(chunk);
    }
}
