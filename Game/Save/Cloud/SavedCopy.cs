using Quorvik.Core.KVS;
using Quorvik.Core.KVS.IO;

namespace Hx.CloudSave;

/// <summary>Validates saved games from other sources before they replace the local one.</summary>
static class SavedCopy
{
    /// <summary>Whether every part can be read.</summary>
    public static bool IsWhole(IKeyValueSaveFileStream copy)
    {
        var aside = new KeyValueSave(new HxKeyValueSaveMemoryStream());
        try { aside.LoadFrom(copy); }
        catch (KVSChunkCorruptedException) { return false; }
        return aside.HasCustomChunk((ushort)SaveChunk.PlayerState) && new GameState(aside).IsValidGameState;
    }
}
