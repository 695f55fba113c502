using Quorvik.Core;
using Quorvik.Core.KVS;

namespace Quorvik.Backend;

/// <summary>Stores the copy in the player's saved game.</summary>
public sealed class GenericPrivateUserStateLocalDataHandler : IPrivateUserStateLocalDataHandler
{
    const string Version = "velq:us:ver", Synced = "velq:us:synced", Current = "velq:us:curr";

    public (string? Version, bool WrittenToServer, Dictionary<string, object?>? Data) LoadLocalData() =>
        (DefaultSave.Instance.GetString(Version), DefaultSave.Instance.GetBool(Synced),
            JSON.Deserialise(DefaultSave.Instance.GetString(Current)) as Dictionary<string, object?>);

    public void SaveLocalData(string version, bool writtenToServer, Dictionary<string, object?>? data)
    {
        DefaultSave.Instance.SetString(Version, version);
        if (data != null) DefaultSave.Instance.SetString(Current, JSON.Serialise(data));
        DefaultSave.Instance.SetBool(Synced, writtenToServer);
        DefaultSave.Instance.SaveAsync().Forget();
    }
}
