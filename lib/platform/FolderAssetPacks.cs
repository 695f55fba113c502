namespace Quorvik.Platform;

/// <summary>A folder stands in for the store: what lies there in a folder of the pack's name is copied when it is asked for.</summary>
public sealed class FolderAssetPacks(string store, string delivered) : IAssetPacks
{
    const string Unfinished = ".new";

    public string? FolderOf(string pack) => Path.Combine(delivered, pack) is var folder && Directory.Exists(folder) ? folder : null;

    public Task<bool> Deliver(string pack, IProgress<float> progress) => Task.Run(() =>
    {
        string from = Path.Combine(store, pack), to = Path.Combine(delivered, pack);
        if (Directory.Exists(to)) return true;
        if (!Directory.Exists(from)) return false;
        // Half a pack must not pass for one.
        if (Directory.Exists(to + Unfinished)) Directory.Delete(to + Unfinished, recursive: true);
        Directory.CreateDirectory(to + Unfinished);
        string[] files = Directory.GetFiles(from);
        for (int i = 0; i < files.Length; i++)
        {
            File.Copy(files[i], Path.Combine(to + Unfinished, Path.GetFileName(files[i])));
            progress.Report((i + 1f) / files.Length);
        }
        Directory.Move(to + Unfinished, to);
        return true;
    });
}
