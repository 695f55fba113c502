using Quorvik.Core.KVS;

/// <summary>Games that come from elsewhere are looked through before anything here is given up for them.</summary>
static class SavedCopy
{
    /// <summary>Every part is there to be read.</summary>
    public static bool IsWhole(IKeyValueSaveFileStream copy)
    {
        var aside = new KeyValueSave(new HxKeyValueSaveMemoryStream());
        try { aside.LoadFrom(copy); }
        catch (KVSChunkCorruptedException) { return false; }
        return aside.HasCustomChunk((ushort)SaveChunk.PlayerState) && new GameState(aside).IsValidGameState;
    }
}
