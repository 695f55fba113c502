namespace Quorvik.Core.KVS;

/// <summary>A chunk of small values by name.</summary>
sealed class KVSChunk : AKVSChunk<KVSDictionary>;
