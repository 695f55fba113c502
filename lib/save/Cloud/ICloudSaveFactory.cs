namespace Quorvik.CloudSave;

/// <summary>What the game tells of itself, and how it asks its player.</summary>
public interface ICloudSaveFactory
{
    ICloudSaveIdentifier CreateIdentifierFromGame();
    ICloudSaveIdentifier CreateBlankIdentifier();
    /// <summary>The whole save; nothing while there is no game in it.</summary>
    byte[] GetCurrentProfileData(out int length);
    string GetSaveDescription();
    /// <summary>Calls back once, with the one that the player keeps.</summary>
    void ShowConflictResolution(CloudProfile? localProfile, CloudProfile serverProfile, Action<CloudProfile?> onSelected);
    string GetAndroidPopupTitle();
    bool IsQuitting { get; }
    /// <summary>The cover of the copy, as a PNG file.</summary>
    byte[] GetAndroidSaveImage();

    /// <summary>A part of the game here is damaged, and the player hasn't said yet that she goes on without it.</summary>
    bool HasLostProgress { get; }
    /// <summary>Whether all of a copy can be read; asked on another thread.</summary>
    bool IsWhole(byte[] save);
}
