using System.Globalization;
using Quorvik.CloudSave;
using Quorvik.Core.KVS;
using Quorvik.Core.KVS.IO;
using Quorvik.Core.Logging;
using Quorvik.Localisation;

namespace Hx.CloudSave;

/// <summary>Provides the cloud save library with information about this game.</summary>
sealed class HxCloudSaveFactory : ICloudSaveFactory
{
    public bool IsQuitting => false;
    /// <summary>Whether there is a saved game, even if a part of it is damaged.</summary>
    public static bool HasGame =>
        DefaultSave.Instance.HasCustomChunk((ushort)SaveChunk.PlayerState) || DefaultSave.Instance.IsHeldBack;

    public bool HasLostProgress => DefaultSave.Instance.IsHeldBack;

    public ICloudSaveIdentifier CreateIdentifierFromGame()
    {
        var identifier = new HxCloudSaveIdentifier();
        identifier.PopulateValuesFromGame();
        return identifier;
    }

    public ICloudSaveIdentifier CreateBlankIdentifier() => new HxCloudSaveIdentifier();

    /// <summary>Also used before the login: a game without an account must not be treated as empty.</summary>
    public byte[] GetCurrentProfileData(out int length)
    {
        length = 0;
        var memory = new HxKeyValueSaveMemoryStream();
        if (!HasGame || !DefaultSave.Instance.SaveTo(memory)) return [];
        byte[] bytes = memory.Data!;
        length = bytes.Length;
        Log.Info(LogID.CLOUD_SAVE, "byte[] length is {0}", length);
        return bytes;
    }

    public string GetSaveDescription()
    {
        string description = Clock.Machine.GetLocalNow().ToString("h:mm:ss d/MM/yyyy", CultureInfo.InvariantCulture);
        Log.Info(LogID.CLOUD_SAVE, "Save description = {0}", description);
        return description;
    }

    public void ShowConflictResolution(CloudProfile? localProfile, CloudProfile serverProfile, Action<CloudProfile?> onSelected)
    {
        if (serverProfile.CloudIdentifier is HxCloudSaveIdentifier { VelqorID: < 1 })
        {
            Log.Info(LogID.CLOUD_SAVE, "Cloud was an empty profile. Auto-select local.");
            onSelected(localProfile);
            return;
        }
        Log.Info(LogID.CLOUD_SAVE, "Show cloud save conflict called");
        HxCloudSaveHelper.Instance.ShowConflictResolution(localProfile, serverProfile, onSelected, HxCloudSaveHelper.CloudSource.PLATFORM);
    }

    /// <summary>Reads the whole copy without changing the current game.</summary>
    public bool IsWhole(byte[] save) => SavedCopy.IsWhole(new HxKeyValueSaveMemoryStream(save));

    public string GetAndroidPopupTitle() => LocalisationManager.Instance.Translate("cloud.load_save");
    public byte[] GetAndroidSaveImage() => HxCloudSaveHelper.AndroidCloudSaveImagePngBytes;
}
