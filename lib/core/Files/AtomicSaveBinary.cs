namespace Quorvik.Core;

/// <summary>A file of bytes that is written whole or not at all.</summary>
public sealed class AtomicSaveBinary(string destinationPath, string? backupPath = null) : AAtomicSave(destinationPath, backupPath)
{
    public FileStream BinaryStream { get; private set; } = null!;

    /// <summary>For what is written in one go.</summary>
    public static void Write(string destinationPath, Action<Stream> write)
    {
        using var save = new AtomicSaveBinary(destinationPath);
        write(save.BinaryStream);
        save.Complete();
    }

    public override void Complete()
    {
        // On the disk itself before it takes the other's place: the power may fail in between.
        BinaryStream.Flush(flushToDisk: true);
        base.Complete();
    }

    protected override void CreateFileStream(string path) =>
        BinaryStream = new(path, FileMode.Create, FileAccess.Write, FileShare.None);

    protected override void DisposeFileStream() => BinaryStream.Dispose();
}
