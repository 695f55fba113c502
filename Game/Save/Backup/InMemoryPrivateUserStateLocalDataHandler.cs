using Quorvik.Backend;

/// <summary>The backup is a copy of the saved game, so it needs no local copy.</summary>
sealed class InMemoryPrivateUserStateLocalDataHandler : IPrivateUserStateLocalDataHandler
{
    string m_version = "";
    bool m_writtenToServer;
    Dictionary<string, object?>? m_data;

    public (string? Version, bool WrittenToServer, Dictionary<string, object?>? Data) LoadLocalData() => ("", false, null);

    public void SaveLocalData(string version, bool writtenToServer, Dictionary<string, object?>? data) =>
        (m_version, m_writtenToServer, m_data) = (version, writtenToServer, data ?? m_data);

    public override string ToString() => $"{m_version}, written: {m_writtenToServer}, {m_data?.Count ?? 0} values";
}
