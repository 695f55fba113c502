namespace Quorvik.Core.KVS;

/// <summary>
/// Thrown if a save from elsewhere is damaged (nothing of it is taken over then). Also passed to KeyValueSave.ReadException.
/// </summary>
public sealed class KVSChunkCorruptedException(string streamName) : IOException($"Chunk corrupted in {streamName}!");
