namespace Quorvik.Core.KVS;

/// <summary>Why a save could not be written, with the sizes of its chunks.</summary>
public sealed record KeyValueIOException(Exception Error, IReadOnlyList<(uint ChunkId, int Size)> ChunkSizes);
