namespace Quorvik.StandIns;

/// <summary>Parts of the game that a store delivers only when they are needed.</summary>
public interface IAssetPacks
{
    /// <summary>The folder with the files of a pack; null if it has not been delivered.</summary>
    string? FolderOf(string pack);

    /// <summary>Returns false if the pack is not available.</summary>
    Task<bool> Deliver(string pack, IProgress<float> progress);
}
