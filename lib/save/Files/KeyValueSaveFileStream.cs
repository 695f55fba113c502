using System.Security.Cryptography;

namespace Quorvik.Core.KVS;

/// <summary>Keeps a save in a file; the one before it stays beside it.</summary>
public sealed class KeyValueSaveFileStream(string fileName, string? basePath = null) : IKeyValueSaveFileStream
{
    const int Tries = 20, MillisecondsBetweenTries = 100;

    readonly string m_filePath = Path.Combine(basePath ?? App.DataFolder, fileName + ".sav");

    public string Name => m_filePath;

    string BackupPath => m_filePath + ".bak";
    string TemporaryPath => m_filePath + ".tmp";

    public byte[]? Read() => Read(m_filePath);
    public byte[]? ReadBackup() => Read(BackupPath);

    public void Write(IReadOnlyList<KeyValueSaveChunk> chunks) => Write(chunks, Replace);

    public void WriteBoth(IReadOnlyList<KeyValueSaveChunk> chunks)
    {
        // The backup first: at each moment one of the two is whole.
        Write(chunks, () => File.Move(TemporaryPath, BackupPath, overwrite: true));
        Write(chunks, () => File.Move(TemporaryPath, m_filePath, overwrite: true));
    }

    void Write(IReadOnlyList<KeyValueSaveChunk> chunks, Action replace)
    {
        try
        {
            using (var file = new FileStream(TemporaryPath, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                foreach (var chunk in chunks) ChunkFormat.Write(file, chunk);
                // On the disk itself before it takes the save's place: the power may fail in between.
                file.Flush(flushToDisk: true);
            }
            Persist(replace);
        }
        catch
        {
            TryDelete(TemporaryPath);
            throw;
        }
    }

    public void KeepDamaged(byte[] save)
    {
        // Named after what is in it: the same damage is kept once, however often the game starts with it.
        string path = $"{m_filePath}.damaged-{Convert.ToHexStringLower(MD5.HashData(save))[..8]}";
        if (File.Exists(path)) return;
        // Half a copy must not pass for one.
        File.WriteAllBytes(TemporaryPath, save);
        File.Move(TemporaryPath, path);
    }

    public void DeleteFile()
    {
        File.Delete(m_filePath);
        File.Delete(BackupPath);
        File.Delete(TemporaryPath);
    }

    void Replace()
    {
        if (File.Exists(m_filePath)) File.Replace(TemporaryPath, m_filePath, BackupPath);
        else File.Move(TemporaryPath, m_filePath);
    }

    static byte[]? Read(string path)
    {
        byte[]? bytes = null;
        if (File.Exists(path)) Persist(() => bytes = ReadAll(path));
        return bytes;
    }

    static byte[] ReadAll(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        var bytes = new byte[Math.Min(file.Length, ChunkFormat.LargestSave)];
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Virus scanners and backup programs hold files for a moment.</summary>
    static void Persist(Action work)
    {
        for (int left = Tries; ; left--)
            try
            {
                work();
                return;
            }
            catch (Exception error) when (left > 1 && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
    }

    static void TryDelete(string path)
    {
        try { File.Delete(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }
}
