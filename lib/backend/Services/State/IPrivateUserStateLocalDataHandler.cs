namespace Quorvik.Backend;

/// <summary>Stores the local copy of the player's document.</summary>
public interface IPrivateUserStateLocalDataHandler
{
    /// <summary>Data is null if there is no copy.</summary>
    (string? Version, bool WrittenToServer, Dictionary<string, object?>? Data) LoadLocalData();
    /// <param name="data">Null keeps the stored data.</param>
    void SaveLocalData(string version, bool writtenToServer, Dictionary<string, object?>? data);
}
