using System.Security.Cryptography;

namespace Quorvik.Core.KVS;

/// <summary>Keeps a save in a file; the one before it stays beside it.</summary>
public sealed class KeyValueSaveFileStream(string fileName, string? basePath = null) : IKeyValueSaveFileStream
{
    readonly string m_filePath = Path.Combine(basePath ?? App.DataFolder, fileName + ".sav");

    public string Name => m_filePath;

    string BackupPath => m_filePath + ".bak";

    public byte[]? Read() => Read(m_filePath);
    public byte[]? ReadBackup() => Read(BackupPath);

    public void Write(IReadOnlyList<KeyValueSaveChunk> chunks) =>
        AtomicSaveBinary.Write(m_filePath, file => Write(file, chunks), BackupPath);

    public void WriteBoth(IReadOnlyList<KeyValueSaveChunk> chunks)
    {
        // The backup first: at each moment one of the two is whole.
        AtomicSaveBinary.Write(BackupPath, file => Write(file, chunks));
        AtomicSaveBinary.Write(m_filePath, file => Write(file, chunks));
    }

    public void KeepDamaged(byte[] save)
    {
        // Named after what is in it: the same damage is kept once, however often the game starts with it.
        string path = $"{m_filePath}.damaged-{Convert.ToHexStringLower(MD5.HashData(save))[..8]}";
        if (!File.Exists(path)) AtomicSaveBinary.Write(path, file => file.Write(save));
    }

    public void DeleteFile()
    {
        File.Delete(m_filePath);
        File.Delete(BackupPath);
        AtomicSaveBinary.DeleteUnfinished(m_filePath);
        AtomicSaveBinary.DeleteUnfinished(BackupPath);
    }

    static void Write(Stream file, IReadOnlyList<KeyValueSaveChunk> chunks)
    {
        foreach (var chunk in chunks) ChunkFormat.Write(file, chunk);
    }

    static byte[]? Read(string path)
    {
        byte[]? bytes = null;
        if (File.Exists(path)) AtomicSaveBinary.Persist(() => bytes = ReadAll(path));
        return bytes;
    }

    static byte[] ReadAll(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        var bytes = new byte[Math.Min(file.Length, ChunkFormat.LargestSave)];
        file.ReadExactly(bytes);
        return bytes;
    }
}
