namespace Quorvik.Platform;

/// <summary>The parts of the game that a store keeps back until they are needed.</summary>
public interface IAssetPacks
{
    /// <summary>Where the files of a pack lie; null while it has not been delivered.</summary>
    string? FolderOf(string pack);

    /// <summary>False when it can't be had.</summary>
    Task<bool> Deliver(string pack, IProgress<float> progress);
}
