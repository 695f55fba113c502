namespace Quorvik.Core;

/// <summary>Writes a binary file completely or not at all.</summary>
public sealed class AtomicSaveBinary(string destinationPath, string? backupPath = null) : AAtomicSave(destinationPath, backupPath)
{
    public FileStream BinaryStream { get; private set; } = null!;

    /// <summary>Writes the whole file in one call.</summary>
    public static void Write(string destinationPath, Action<Stream> write)
    {
        using var save = new AtomicSaveBinary(destinationPath);
        write(save.BinaryStream);
        save.Complete();
    }

    public override void Complete()
    {
        // The data must be on the disk before the file replaces the old one, in case the power fails.
        BinaryStream.Flush(flushToDisk: true);
        base.Complete();
    }

    protected override void CreateFileStream(string path) =>
        BinaryStream = new(path, FileMode.Create, FileAccess.Write, FileShare.None);

    protected override void DisposeFileStream() => BinaryStream.Dispose();
}
