using Quorvik.Core.Logging;

namespace Quorvik.Core.KVS;

/// <summary>
/// A save in numbered chunks. Chunk 0 holds small values by name, for everybody; the others hold one object each. It reads itself when it
/// is made; of a damaged file it keeps every whole chunk and takes the others from the backup.
/// </summary>
public class KeyValueSave
{
    public const ushort DEFAULT_CHUNK = 0;
    const int CUSTOM_BITSHIFT = 16;
    const uint CUSTOM_CHUNKS_START = 1 << CUSTOM_BITSHIFT;

    readonly IKeyValueSaveFileStream m_fileStream;
    readonly SortedDictionary<uint, KVSChunk> m_chunks = [];
    readonly List<SavedChunk> m_backup = [];
    readonly List<ushort> m_lostChunks = [];
    Task m_writing = Task.CompletedTask;
    bool m_isModified, m_isDamaged, m_isSaving;
    /// <summary>The backup holds what was erased, or lacks what was rescued; the next save replaces it too.</summary>
    bool m_isBackupStale;

    public KeyValueSave(IKeyValueSaveFileStream fileStream)
    {
        m_fileStream = fileStream;
        Load();
    }

    /// <summary>The last save did not reach the disk. What it held stays marked, so that the next one writes it.</summary>
    public event Action<Exception>? WriteException;

    public bool HasUnsavedModifications
    {
        get
        {
            if (m_isModified) return true;
            foreach (var chunk in m_chunks.Values)
                if (chunk.IsModified) return true;
            return false;
        }
    }

    public bool IsSaving => m_isSaving;

    /// <summary>The objects that somebody asked for and that neither the file nor the backup still had; they began anew.</summary>
    public IReadOnlyList<ushort> LostChunks => m_lostChunks;

    /// <summary>The values of chunk 0.</summary>
    public KVSDictionary Values => Get<KVSDictionary>(DEFAULT_CHUNK);

    public bool GetBool(string key, bool defaultValue = false) => Values.Get(key, defaultValue);
    public int GetInt(string key, int defaultValue = 0) => Values.Get(key, defaultValue);
    public long GetLong(string key, long defaultValue = 0) => Values.Get(key, defaultValue);
    public float GetFloat(string key, float defaultValue = 0) => Values.Get(key, defaultValue);
    public double GetDouble(string key, double defaultValue = 0) => Values.Get(key, defaultValue);
    public string? GetString(string key, string? defaultValue = null) => Values.Get(key, defaultValue);
    public DateTime GetDateTime(string key, DateTime defaultValue = default) => Values.Get(key, defaultValue);
    public KVSDictionary? GetDictionary(string key, bool createIfDoesntExist = false) => Values.GetDictionary(key, createIfDoesntExist);

    public void SetBool(string key, bool value) => Values.Set(key, value);
    public void SetInt(string key, int value) => Values.Set(key, value);
    public void SetLong(string key, long value) => Values.Set(key, value);
    public void SetFloat(string key, float value) => Values.Set(key, value);
    public void SetDouble(string key, double value) => Values.Set(key, value);
    public void SetString(string key, string? value) => Values.Set(key, value);
    public void SetDateTime(string key, DateTime value) => Values.Set(key, value);
    public void SetDictionary(string key, KVSDictionary value) => Values.Set(key, value);

    public bool ContainsKey(string key) => Values.ContainsKey(key);
    public void RemoveKey(string key) => Values.RemoveKey(key);

    /// <summary>The same object each time; a new one when the save has none.</summary>
    public T GetCustomChunk<T>(ushort customChunkId) where T : ASaved, new() => Get<T>((uint)customChunkId << CUSTOM_BITSHIFT);

    /// <summary>The object that somebody holds is no longer saved; the next one asked for is new.</summary>
    public void EraseCustomChunk(ushort customChunkId)
    {
        if (m_chunks.Remove((uint)customChunkId << CUSTOM_BITSHIFT)) m_isModified = m_isBackupStale = true;
    }

    public void EraseAll()
    {
        if (m_chunks.Count == 0) return;
        m_chunks.Clear();
        m_isModified = m_isBackupStale = true;
    }

    /// <summary>Starts writing if anything has changed.</summary>
    public bool Save()
    {
        if (!HasUnsavedModifications) return false;
        SaveAsync().Forget();
        return true;
    }

    /// <summary>
    /// True when all that had changed is on the disk. The objects are turned into bytes at once, the rest happens on another thread.
    /// </summary>
    public async Task<bool> SaveAsync(bool forceSave = false)
    {
        while (m_isSaving)
        {
            await m_writing.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
            // Whoever started it learns first how it ended.
            await Task.Yield();
        }
        if (!HasUnsavedModifications && !forceSave) return true;
        bool isWritten = false, replacesBackup = m_isBackupStale;
        m_isSaving = true;
        try
        {
            var chunks = AllChunks();
            m_isModified = m_isBackupStale = false;
            await (m_writing = Task.Run(() =>
            {
                if (replacesBackup) m_fileStream.WriteBoth(chunks);
                else m_fileStream.Write(chunks);
            }));
            isWritten = true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(LogID.KVS, "Exception when writing to disk! {0}", error.Message);
            WriteException?.Invoke(error);
        }
        finally
        {
            m_isSaving = false;
            m_isModified |= !isWritten;
            m_isBackupStale |= replacesBackup && !isWritten;
        }
        return isWritten;
    }

    /// <summary>
    /// Takes over the chunks of another save; an error when any of them is damaged, and then none. Objects that somebody holds stay, and get
    /// the other save's values.
    /// </summary>
    public void LoadFrom(IKeyValueSaveFileStream stream)
    {
        var chunks = new List<SavedChunk>();
        if (!ChunkFormat.Read(stream.Read(), chunks)) throw new KVSChunkCorruptedException(stream.Name);
        var held = new List<(ASaved Mine, ASaved Read)>();
        foreach (var (id, data) in chunks)
            if (m_chunks.GetValueOrDefault(id)?.Data is { } mine) held.Add((mine, ReadLike(mine, data, stream.Name)));
        foreach (var (id, data) in chunks)
            if (m_chunks.GetValueOrDefault(id)?.Data == null) m_chunks[id] = new(data);
        foreach (var (mine, read) in held) mine.CopyFrom(read);
        m_isModified = true;
    }

    /// <summary>Writes a copy elsewhere; changes stay marked for this save.</summary>
    public void SaveTo(IKeyValueSaveFileStream stream)
    {
        bool isModified = HasUnsavedModifications;
        try { stream.Write(AllChunks()); }
        finally { m_isModified |= isModified; }
    }

    public void DeleteFile()
    {
        if (IsSaving) throw new InvalidOperationException("Cannot delete file while in loading/saving operation: Saving");
        m_fileStream.DeleteFile();
    }

    void Load()
    {
        byte[]? save = m_fileStream.Read(), backup = m_fileStream.ReadBackup();
        if (save == null && backup == null) return;
        var chunks = new List<SavedChunk>();
        bool isWhole = ChunkFormat.Read(save, chunks), isBackupWhole = ChunkFormat.Read(backup, m_backup);
        foreach (var (id, data) in chunks) m_chunks[id] = new(data);
        // A file that was cut off between two chunks looks whole. What is erased leaves file and backup together.
        if (isWhole && m_backup.TrueForAll(chunk => m_chunks.ContainsKey(chunk.Id))) return;

        Log.Warning(LogID.KVS, "Restoring backup!");
        if (save != null) m_fileStream.KeepDamaged(save);
        foreach (var (id, data) in m_backup) m_chunks.TryAdd(id, new(data));
        m_isDamaged = !isBackupWhole;
        if (m_isDamaged) Log.Error(LogID.KVS, "Failed to restore backup file!");
        else SaveRestored();
    }

    void SaveRestored()
    {
        Log.Info(LogID.KVS, "Backup restored, saving back to disk.");
        try { m_fileStream.WriteBoth(AllChunks()); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(LogID.KVS, "Exception when writing to disk! {0}", error.Message);
            m_isModified = m_isBackupStale = true;
        }
    }

    List<SavedChunk> AllChunks()
    {
        if (m_chunks.Count == 0) m_chunks[DEFAULT_CHUNK] = new() { Data = new KVSDictionary() };
        var chunks = new List<SavedChunk>(m_chunks.Count);
        foreach (var (id, chunk) in m_chunks) chunks.Add(new(id, chunk.ToBytes()));
        return chunks;
    }

    T Get<T>(uint id) where T : ASaved, new()
    {
        if (m_chunks.TryGetValue(id, out var chunk))
        {
            if (chunk.Data != null) return (T)chunk.Data;
            if (TryParse<T>(chunk.ToBytes(), out var data)) return Keep(chunk, data);
            if (m_backup.Find(one => one.Id == id).Data is { } backup && TryParse(backup, out data))
            {
                KeepFile();
                m_isModified = m_isBackupStale = true;
                return Keep(m_chunks[id] = new(backup), data);
            }
        }
        if (chunk != null || m_isDamaged) MarkLost(id);
        var fresh = new T();
        m_chunks[id] = new() { Data = fresh };
        return fresh;
    }

    void MarkLost(uint id)
    {
        m_lostChunks.Add((ushort)(id < CUSTOM_CHUNKS_START ? id : id >> CUSTOM_BITSHIFT));
        KeepFile();
    }

    void KeepFile()
    {
        if (m_fileStream.Read() is { } save) m_fileStream.KeepDamaged(save);
    }

    static T Keep<T>(KVSChunk chunk, T data) where T : ASaved
    {
        chunk.Data = data;
        return data;
    }

    /// <summary>Where a chunk of a file belongs; the lower half of a custom one's number means nothing.</summary>
    internal static uint PlaceOf(uint id) => id < CUSTOM_CHUNKS_START ? id : id >> CUSTOM_BITSHIFT << CUSTOM_BITSHIFT;

    static ASaved ReadLike(ASaved mine, byte[] bytes, string stream)
    {
        var read = (ASaved)Activator.CreateInstance(mine.GetType())!;
        try { KVSSerializer.Deserialize(bytes, read); }
        catch (Exception error) when (IsBadData(error)) { throw new KVSChunkCorruptedException(stream); }
        return read;
    }

    static bool IsBadData(Exception error) => error is MessagePack.MessagePackSerializationException or EndOfStreamException;

    bool TryParse<T>(byte[] bytes, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? data) where T : ASaved, new()
    {
        data = null;
        var parsed = new T();
        int unreadable = Unreadable.Count;
        try { KVSSerializer.Deserialize(bytes, parsed); }
        catch (Exception error) when (IsBadData(error))
        {
            Log.Error(LogID.KVS, "Chunk {0} can't be read: {1}", typeof(T).Name, error.Message);
            return false;
        }
        // The next save will not have those values.
        if (Unreadable.Count > unreadable) KeepFile();
        parsed.IsModified = false;
        data = parsed;
        return true;
    }
}
