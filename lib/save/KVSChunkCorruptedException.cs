namespace Quorvik.Core.KVS;

/// <summary>A save that was given as a whole is damaged; nothing of it was taken.</summary>
public sealed class KVSChunkCorruptedException(string streamName) : IOException($"Chunk corrupted in {streamName}!");
