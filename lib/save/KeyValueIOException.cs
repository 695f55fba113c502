namespace Quorvik.Core.KVS;

/// <summary>Why a save could not be written, and how large its chunks are.</summary>
public sealed record KeyValueIOException(Exception Error, IReadOnlyList<(uint ChunkId, int Size)> ChunkSizes);
