using Quorvik.Core.Logging;

namespace Quorvik.Core.KVS;

/// <summary>Of a damaged file every whole chunk is kept, and the others come from the backup.</summary>
public partial class KeyValueSave
{
    readonly List<KeyValueSaveChunk> m_backup = [];
    /// <summary>The file as it was when something of it could not be read, until there is a copy of it.</summary>
    byte[]? m_damagedFile;
    bool m_isDamaged;

    /// <summary>The save was read again, and something that it should have is neither in the file nor in the backup.</summary>
    public event Action<KVSChunkCorruptedException>? ReadException;

    /// <summary>
    /// Reads the save again. Objects that somebody holds stay, and get its values. False when something is not saved yet, unless it is
    /// forced; and when a part is lost.
    /// </summary>
    public bool Load(bool forceLoad = false) => MayLoad(forceLoad) && ReadFromStream(m_fileStream.Read(), m_fileStream.ReadBackup());

    /// <summary>The same, while files are read on another thread.</summary>
    public async Task<bool> LoadAsync(bool forceLoad = false, Action<bool>? onComplete = null)
    {
        bool isLoaded = false;
        if (MayLoad(forceLoad))
        {
            LoadSaveState = KVSLoadSaveState.Loading;
            try
            {
                var (save, backup) = await Task.Run(() => (m_fileStream.Read(), m_fileStream.ReadBackup()));
                isLoaded = ReadFromStream(save, backup);
            }
            finally { LoadSaveState = KVSLoadSaveState.None; }
        }
        onComplete?.Invoke(isLoaded);
        return isLoaded;
    }

    /// <summary>
    /// Takes over the chunks of another save; an error when any of them is damaged, and then none. Objects that somebody holds stay, and
    /// get the other save's values. False while this one is loaded or saved.
    /// </summary>
    public bool LoadFrom(IKeyValueSaveFileStream stream)
    {
        if (LoadSaveState != KVSLoadSaveState.None) return false;
        var chunks = ChunkFormat.ReadForeign(stream);
        if (!chunks.TrueForAll(CanLoad)) throw new KVSChunkCorruptedException(stream.Name);
        foreach (var chunk in chunks) Load(chunk);
        m_isModified = true;
        return true;
    }

    /// <summary>
    /// Becomes another save, whole or not at all: an error when any chunk of that is damaged. Objects that somebody holds are saved no
    /// more, so that nothing of them can get into the new one.
    /// </summary>
    /// <param name="keepsValues">The dictionary chunks stay.</param>
    public void Become(IKeyValueSaveFileStream stream, bool keepsValues = false)
    {
        var chunks = ChunkFormat.ReadForeign(stream);
        foreach (uint id in m_chunks.Keys.ToArray())
            if (!keepsValues || id >= CUSTOM_CHUNKS_START) m_chunks.Remove(id);
        foreach (var chunk in chunks)
            if (!keepsValues || chunk.Id >= CUSTOM_CHUNKS_START) Load(chunk);
        // What was lost was lost from the save before.
        m_backup.Clear();
        m_lostChunks.Clear();
        m_isDamaged = false;
        m_isModified = m_isBackupStale = true;
    }

    bool MayLoad(bool forceLoad)
    {
        if (LoadSaveState != KVSLoadSaveState.None)
        {
            Log.Error(LogID.KVS, "Cannot load KVS file, an async operation is already in progress! {0}", LoadSaveState);
            return false;
        }
        if (!HasUnsavedModifications || forceLoad) return true;
        Log.Warning(LogID.KVS, "Attempted to load with local modifications! Did not load data!");
        return false;
    }

    bool ReadFromStream(byte[]? save, byte[]? backup)
    {
        m_backup.Clear();
        m_isDamaged = false;
        if (save == null && backup == null) return true;
        var chunks = new List<KeyValueSaveChunk>();
        bool isWhole = ChunkFormat.Read(save, chunks) & chunks.RemoveAll(chunk => !CanLoad(chunk)) == 0;
        bool isBackupWhole = ChunkFormat.Read(backup, m_backup) & m_backup.RemoveAll(chunk => !CanLoad(chunk)) == 0;
        foreach (var chunk in chunks) Load(chunk);
        m_isModified = false;
        // A file that was cut off between two chunks looks whole. What is erased leaves file and backup together.
        var missing = m_backup.FindAll(old => !chunks.Exists(chunk => chunk.Id == old.Id));
        return isWhole && missing.Count == 0 || RestoreBackup(save, missing, isBackupWhole);
    }

    bool RestoreBackup(byte[]? save, List<KeyValueSaveChunk> missing, bool isWhole)
    {
        Log.Warning(LogID.KVS, "Restoring backup!");
        KeepFile(save);
        foreach (var chunk in missing) Load(chunk);
        m_isDamaged = !isWhole;
        if (m_isDamaged)
        {
            Log.Error(LogID.KVS, "Failed to restore backup file!");
            ReadException?.Invoke(new(m_fileStream.Name));
        }
        else SaveRestored();
        return !m_isDamaged;
    }

    void SaveRestored()
    {
        Log.Info(LogID.KVS, "Backup restored, saving back to disk.");
        try { WriteFile(AllChunks(), replacesBackup: true); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(LogID.KVS, "Exception when writing to disk! {0}", error.Message);
            m_isModified = m_isBackupStale = true;
        }
    }

    /// <summary>The disk may refuse the copy. The game goes on, and nothing is written over the file before it is there.</summary>
    void KeepFile(byte[]? save)
    {
        if (save == null) return;
        m_damagedFile = save;
        try { KeepDamaged(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(LogID.KVS, "The damaged save can't be copied yet: {0}", error.Message);
        }
    }

    void KeepDamaged()
    {
        if (m_damagedFile is not { } save) return;
        m_fileStream.KeepDamaged(save);
        // Written on one thread while another may find more damage.
        Interlocked.CompareExchange(ref m_damagedFile, null, save);
    }

    bool CanLoad(KeyValueSaveChunk chunk) => m_chunks.GetValueOrDefault(chunk.Id)?.CanLoad(chunk.Data) != false;

    void Load(KeyValueSaveChunk chunk)
    {
        if (!m_chunks.TryGetValue(chunk.Id, out var known)) m_chunks[chunk.Id] = known = new();
        known.Load(chunk.Data);
    }
}
