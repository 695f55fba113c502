namespace Quorvik.Core.KVS;

/// <summary>A place where a whole save is kept.</summary>
public interface IKeyValueSaveFileStream
{
    /// <summary>For messages.</summary>
    string Name { get; }

    /// <summary>Null when there is none; an error when there is one that can't be read.</summary>
    byte[]? Read();

    /// <summary>The save before the last one.</summary>
    byte[]? ReadBackup();

    /// <summary>Replaces the save, which becomes the backup. After an error both are as they were. May be called on any thread.</summary>
    void Write(IReadOnlyList<KeyValueSaveChunk> chunks);

    /// <summary>Replaces both the save and the backup: nothing of what was there before can come back.</summary>
    void WriteBoth(IReadOnlyList<KeyValueSaveChunk> chunks);

    /// <summary>Puts a copy aside where nothing will write over it.</summary>
    void KeepDamaged(byte[] save);

    void DeleteFile();
}
