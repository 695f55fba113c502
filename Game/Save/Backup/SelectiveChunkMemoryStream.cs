using Quorvik.Core.KVS.IO;

/// <summary>Keeps selected parts of a saved game in memory.</summary>
sealed class SelectiveChunkMemoryStream(string name, IReadOnlyCollection<SaveChunk> includedChunks, byte[]? data = null)
    : HxKeyValueSaveMemoryStream(data)
{
    public override string Name => name;

    /// <summary>Returns the IDs of the parts as they are used in the file.</summary>
    public static HashSet<uint> ToChunkIdSet(IEnumerable<SaveChunk> chunks) => [.. chunks.Select(static chunk => (uint)chunk << 16)];

    public byte[] ToBytes() => Data ?? [];

    public override IKeyValueSaveWriter OpenWrite(bool keepsBackup = false) =>
        new SelectiveChunkMemoryStreamWriter(ToChunkIdSet(includedChunks), save => Data = save);
}
