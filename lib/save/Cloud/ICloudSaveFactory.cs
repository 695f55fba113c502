namespace Quorvik.CloudSave;

/// <summary>Implemented by the game: provides the data to copy, and asks the player which game to keep.</summary>
public interface ICloudSaveFactory
{
    ICloudSaveIdentifier CreateIdentifierFromGame();
    ICloudSaveIdentifier CreateBlankIdentifier();
    /// <summary>The complete save; empty if it contains no game.</summary>
    byte[] GetCurrentProfileData(out int length);
    string GetSaveDescription();
    /// <summary>Asks the player which game to keep and calls back once with the answer.</summary>
    void ShowConflictResolution(CloudProfile? localProfile, CloudProfile serverProfile, Action<CloudProfile?> onSelected);
    string GetAndroidPopupTitle();
    bool IsQuitting { get; }
    /// <summary>The cover picture of the copy, as a PNG file.</summary>
    byte[] GetAndroidSaveImage();

    /// <summary>True if a part of the local game is damaged and the player hasn't yet agreed to continue without it.</summary>
    bool HasLostProgress { get; }
    /// <summary>Checks that a copy can be read completely. Called on another thread.</summary>
    bool IsWhole(byte[] save);
}
