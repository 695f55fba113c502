namespace Quorvik.Backend;

/// <summary>Keeps this machine's copy of the player's document.</summary>
public interface IPrivateUserStateLocalDataHandler
{
    /// <summary>Without data when there is none.</summary>
    (string? Version, bool WrittenToServer, Dictionary<string, object?>? Data) LoadLocalData();
    /// <param name="data">Null leaves what is there.</param>
    void SaveLocalData(string version, bool writtenToServer, Dictionary<string, object?>? data);
}
