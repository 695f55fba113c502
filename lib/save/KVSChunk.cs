using Quorvik.Core.KVS.Data;

namespace Quorvik.Core.KVS;

/// <summary>A chunk that holds a dictionary of small values.</summary>
sealed class KVSChunk : AKVSChunk<KVSDictionary>;
