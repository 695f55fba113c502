using Quorvik.Core.Logging;

namespace Quorvik.Backend;

/// <summary>
/// Synchronises a document of the player between the backend and a local copy. Revision numbers tell which side has changed; if both
/// have, the caller decides.
/// </summary>
public sealed class PrivateUserStateService : OnlineService
{
    const bool AutoAcceptRemoteWhenDataSynced = true;

    IPrivateUserStateLocalDataHandler m_localDataHandler = null!;
    string m_serverUserStateKey = "";
    int m_dataRevisionInMemory, m_dataRevisionOnDisc, m_dataRevisionConfirmedServer;
    bool m_localDataInitialised;

    public enum SyncState
    {
        LocalOnly,
        UpToDate,
        /// <summary>Loading has found changes on the backend as well as in the local copy.</summary>
        ConflictedLocal,
        /// <summary>The backend has refused an upload, because it has a newer version.</summary>
        ConflictedServer,
    }

    public enum ResolveChoice { Client, Server }

    public SyncState CurrentSyncState { get; set; }
    public Dictionary<string, object?> LocalData { get; set; } = [];
    /// <summary>The version that the backend has given to the local copy; empty if there is none.</summary>
    public string LocalDataKey { get; set; } = "";
    /// <summary>The backend's copy, if it conflicts with the local one.</summary>
    public Dictionary<string, object?>? ServerData { get; set; }

    public bool AllDataRevisionsSynced =>
        m_dataRevisionInMemory == m_dataRevisionOnDisc && m_dataRevisionOnDisc == m_dataRevisionConfirmedServer;
    public bool IsLocalUserStateEmpty => LocalData is not { Count: > 0 };

    public sealed record SynchroniseResult(bool Success, IResponse<Error>? ServerResponse, SyncState SyncState,
        Dictionary<string, object?> LocalData, Dictionary<string, object?>? ServerData);

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        (CurrentSyncState, LocalData, LocalDataKey, m_serverUserStateKey, ServerData) = (SyncState.LocalOnly, [], "", "", null);
        ResetDataRevisions();
    }

    /// <summary>Call it after Start. Local changes that were never sent are uploaded by the next synchronisation.</summary>
    public void InitialiseLocalData(IPrivateUserStateLocalDataHandler? localDataHandler = null)
    {
        m_localDataHandler = localDataHandler ?? new GenericPrivateUserStateLocalDataHandler();
        m_localDataInitialised = true;
        var (version, isWritten, data) = m_localDataHandler.LoadLocalData();
        if (data == null) return;
        (LocalDataKey, LocalData) = (version ?? "", data);
        m_dataRevisionInMemory = m_dataRevisionOnDisc = isWritten ? 0 : 1;
    }

    public void SetUserStateData(string key, object? value)
    {
        if (!IsReady()) return;
        LocalData[key] = value;
        if (m_dataRevisionInMemory == m_dataRevisionOnDisc) m_dataRevisionInMemory++;
    }

    /// <summary>Returns null if a previous upload already included these changes.</summary>
    /// <param name="force">Replaces the local copy with that of the backend.</param>
    public async Task<SynchroniseResult?> Synchronise(bool force = false)
    {
        if (!IsReady()) return Result(false, null);
        CurrentSyncState = SyncState.LocalOnly;
        if (force) (LocalData, LocalDataKey) = ([], "");
        else if (!AllDataRevisionsSynced) return await PerformUpdate("/user/state/update", LocalDataKey);
        var response = await Call("/user/state/load", Request.Options.RequireAuth, ("state", ""));
        return OnReadComplete(response, m_dataRevisionOnDisc);
    }

    public async Task<SynchroniseResult?> Resolve(ResolveChoice resolveAction)
    {
        if (!IsReady()) return Result(false, null);
        if (resolveAction == ResolveChoice.Client) return await PerformUpdate("/user/state/resolve", m_serverUserStateKey);
        (LocalData, LocalDataKey) = (ServerData ?? [], m_serverUserStateKey);
        m_dataRevisionInMemory = m_dataRevisionConfirmedServer = m_dataRevisionOnDisc + 1;
        StoreLocalDataLocally();
        (ServerData, m_serverUserStateKey) = (null, "");
        CurrentSyncState = SyncState.UpToDate;
        return Result(true, null);
    }

    public void ResetDataRevisions() => m_dataRevisionInMemory = m_dataRevisionOnDisc = m_dataRevisionConfirmedServer = 0;

    /// <summary>Treats the local copy as equal to that of the backend.</summary>
    public void ForceLocalWriteWithConfirmedSync()
    {
        if (!IsReady()) return;
        m_dataRevisionInMemory = m_dataRevisionConfirmedServer = m_dataRevisionOnDisc + 1;
        StoreLocalDataLocally();
    }

    bool IsReady()
    {
        if (!m_localDataInitialised)
            Log.Error(LogID.VELQOR, "Please call InitialiseLocalData() first before calling Synchronise()!");
        return m_localDataInitialised;
    }

    void StoreLocalDataLocally()
    {
        m_localDataHandler.SaveLocalData(LocalDataKey, m_dataRevisionInMemory == m_dataRevisionConfirmedServer,
            m_dataRevisionInMemory != m_dataRevisionOnDisc ? LocalData : null);
        m_dataRevisionOnDisc = m_dataRevisionInMemory;
    }

    async Task<SynchroniseResult?> PerformUpdate(string url, string dataKey)
    {
        StoreLocalDataLocally();
        // The reply only confirms what was sent, not later changes.
        int sent = m_dataRevisionOnDisc;
        var state = new OrderedDictionary<string, object?> { ["version"] = dataKey, ["data"] = new Dictionary<string, object?>(LocalData) };
        var response = await Call(url, Request.Options.RequireAuth, ("state", state));
        return OnWriteComplete(response, sent);
    }

    SynchroniseResult? OnWriteComplete(IResponse<Error>? response, int sentRevision)
    {
        if (m_dataRevisionConfirmedServer >= sentRevision) return null;
        if (response?.Data is not { } data) return Fail(response);
        if (Helpers.TryGetTypedValue(data, "state", out Dictionary<string, object?>? state)
            && Helpers.TryGetTypedValue(state, "version", out string? version))
        {
            LocalDataKey = version!;
            m_dataRevisionConfirmedServer = sentRevision;
            StoreLocalDataLocally();
            CurrentSyncState = SyncState.UpToDate;
            return Result(true, response);
        }
        if (!Helpers.TryGetTypedValue(data, "conflict", out Dictionary<string, object?>? conflict)) return Fail(response);
        TakeServerCopy(conflict!, SyncState.ConflictedServer);
        return Result(false, response);
    }

    SynchroniseResult OnReadComplete(IResponse<Error>? response, int discRevision)
    {
        if (!Helpers.TryGetTypedValue(response?.Data, "state", out Dictionary<string, object?>? state)) return Result(false, response);
        if (!Helpers.TryGetTypedValue(state, "version", out string? version)
            || !Helpers.TryGetTypedValue(state, "data", out Dictionary<string, object?>? data))
        {
            CurrentSyncState = IsLocalUserStateEmpty ? SyncState.UpToDate : SyncState.ConflictedLocal;
            return Result(IsLocalUserStateEmpty, response);
        }
        if (IsLocalUserStateEmpty || GetRemoteDataChangedButShouldAutoAccept(discRevision)) Accept(version!, data!);
        else if (version == LocalDataKey) CurrentSyncState = SyncState.UpToDate;
        else TakeServerCopy(state!, SyncState.ConflictedLocal);
        return Result(CurrentSyncState == SyncState.UpToDate, response);
    }

    void Accept(string version, Dictionary<string, object?> data)
    {
        (LocalDataKey, LocalData) = (version, data);
        m_dataRevisionConfirmedServer = m_dataRevisionInMemory = 1;
        m_dataRevisionOnDisc = 0;
        StoreLocalDataLocally();
        CurrentSyncState = SyncState.UpToDate;
    }

    void TakeServerCopy(Dictionary<string, object?> copy, SyncState state)
    {
        m_serverUserStateKey = copy.GetValueOrDefault("version") as string ?? "";
        ServerData = copy.GetValueOrDefault("data") as Dictionary<string, object?>;
        CurrentSyncState = state;
    }

    bool GetRemoteDataChangedButShouldAutoAccept(int discRevision) => AutoAcceptRemoteWhenDataSynced
        && m_serverUserStateKey != LocalDataKey && discRevision == m_dataRevisionInMemory && AllDataRevisionsSynced;

    SynchroniseResult Fail(IResponse<Error>? response)
    {
        CurrentSyncState = SyncState.LocalOnly;
        return Result(false, response);
    }

    SynchroniseResult Result(bool success, IResponse<Error>? response) => new(success, response, CurrentSyncState, LocalData, ServerData);
}
