namespace Quorvik.Core.KVS;

/// <summary>One part of a save as it lies in the file: its number there and its bytes.</summary>
public readonly record struct KeyValueSaveChunk(uint ChunkId, byte[] Data);
