using Quorvik.Core.KVS;

namespace Quorvik.Core;

/// <summary>Counts how often the player has started or returned to the game.</summary>
public sealed class SessionManager : SimpleSingleton<SessionManager>
{
    const string CountKey = "param:sc";

    public SessionManager()
    {
        SessionCount++;
        Application.ApplicationPaused += CountReturn;
    }

    public int SessionCount
    {
        get => DefaultSave.Instance.GetInt(CountKey);
        set => DefaultSave.Instance.SetInt(CountKey, value);
    }

    void CountReturn(bool paused)
    {
        if (!paused) SessionCount++;
    }
}
