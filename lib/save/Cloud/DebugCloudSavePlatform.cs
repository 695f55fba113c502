using Quorvik.Core;

namespace Quorvik.CloudSave;

/// <summary>Keeps the copy in a plain file, for platforms without a game service. This game doesn't use it.</summary>
public sealed class DebugCloudSavePlatform : ACloudSavePlatform
{
    string m_savePath = "";

    public override void Initialise()
    {
        m_savePath = Path.Combine(App.DataFolder, "cloudsave.data");
        CloudSaveLog.Log("Debug cloud path: {0}", Path.GetFileName(m_savePath));
    }

    public override async Task Load()
    {
        if (File.Exists(m_savePath)) await ResolveServerData(new(await Beside.Run(() => File.ReadAllBytes(m_savePath)), isLocal: false));
    }

    public override void SaveCurrent()
    {
        var factory = CloudSaveManager.Factory;
        byte[] data = factory.GetCurrentProfileData(out int length)[..length];
        var profile = new CloudProfile(data, factory.CreateIdentifierFromGame(), isLocal: true);
        if (!profile.IsValid) return;
        CloudSaveLog.Log("Writing to debug cloud path: {0} - Data length: {1}", Path.GetFileName(m_savePath), length);
        AtomicSaveBinary.Write(m_savePath, file => file.Write(profile.CreateSaveBlob()));
    }
}
