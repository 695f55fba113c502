using Quorvik.Core;
using Quorvik.Core.KVS;
using Quorvik.Platform;

namespace Quorvik.CloudSave;

/// <summary>
/// Keeps the copy among the saved games of the platform's game service. It remembers whose game it has put there last, so that a copy from
/// anywhere else is seen, and never written over unasked.
/// </summary>
public sealed partial class AndroidCloudSavePlatform : ACloudSavePlatform
{
    const string SAVE_KEY = "AndroidCloudSavePlatform.LastUploadedCloudSave";
    const int MAX_DISPLAYED_SAVE_GAMES = 1;
    const bool ALLOW_CREATE_SAVE_GAMES = false, ALLOW_DELETE_SAVE_GAMES = true;

    readonly List<ATask> m_tasks = [];
    ICloudSaveIdentifier? m_lastSavedProfile;
    SavedGame? m_currentProfile, m_resolvedProfile;
    /// <summary>The player has kept the game that is here: the copy need not agree with it this once.</summary>
    bool m_forceNoConflictResolution;
    /// <summary>What the service knew of before this start.</summary>
    TimeSpan? m_profileTimestamp;

    static ISavedGames Client => SavedGameServices.Current;
    static ICloudSaveFactory Factory => CloudSaveManager.Factory;

    /// <summary>Whose game the copy is, as far as that is known here.</summary>
    public ICloudSaveIdentifier? LastSavedProfile => m_lastSavedProfile;

    public override void Initialise()
    {
        m_tasks.Clear();
        if (JSON.Deserialise(DefaultSave.Instance.GetString(SAVE_KEY)) is not Dictionary<string, object?> last) return;
        m_lastSavedProfile = Factory.CreateBlankIdentifier();
        m_lastSavedProfile.PopulateFromData(last);
    }

    /// <summary>Returns when somebody is signed in; the work goes on as long as IsExecutingTasks says so.</summary>
    public override async Task Load()
    {
        CloudSaveLog.Log("CloudSaveManager.Load authenticated: {0}", Client.IsSignedIn);
        await Loop.Until(static () => Client.IsSignedIn || Factory.IsQuitting, DestroyToken);
        if (Factory.IsQuitting) Destroyed = true;
        else AddTask(new LoadTask(this));
    }

    /// <summary>Of several that wait only the newest is done.</summary>
    public override void SaveCurrent()
    {
        byte[] data = Factory.GetCurrentProfileData(out int length)[..length];
        var profile = new CloudProfile(data, Factory.CreateIdentifierFromGame(), isLocal: true);
        // An empty game must not take the place of a copy.
        if (profile.IsValid) AddTask(new SaveTask(this, profile, Factory.GetSaveDescription()));
        else CloudSaveLog.Log("SaveCurrent: there is no game to be copied.");
    }

    public override bool IsExecutingTasks() => m_tasks.Exists(task => task.CurrentState != ATask.State.Finished);

    public override void ShowSaveSelectionUI() => ShowUIInternal().Forget();

    public override void DeleteAllSaves() => DeleteAll().Forget();

    public override void OnConflictResolved(CloudProfile selectedProfile)
    {
        CloudSaveLog.Log("AndroidCloudSavePlatform.OnConflictResolved: Profile chosen: {0}", selectedProfile);
        // The copy follows with the next upload: before the player is logged in, a game isn't whole.
        if (selectedProfile.IsLocal) (m_forceNoConflictResolution, m_lastSavedProfile) = (true, null);
        else
        {
            // What waits to be copied is the game that was given up.
            m_tasks.RemoveAll(static one => one is SaveTask { CurrentState: ATask.State.NotStarted });
            StoreLocalReference(selectedProfile.CloudIdentifier!);
        }
        base.OnConflictResolved(selectedProfile);
    }

    /// <summary>Writes down again whose copy this is, after the save has been replaced by it.</summary>
    public void KeepLocalReference()
    {
        if (m_lastSavedProfile != null) StoreLocalReference(m_lastSavedProfile);
    }

    static string GetFilename() => Parameters.BundleIdentifier;

    /// <summary>Looks at the copy. True when this game may take its place.</summary>
    async Task<bool> OpenAndRead()
    {
        m_resolvedProfile = null;
        var opened = await While(Client.Open(GetFilename(), ResolveServiceConflict));
        CloudSaveLog.Log("CloudSaveManager.OnSavedGameOpened status: {0}", opened.Status);
        if (opened.Value is not { } info) return false;
        UpdateProfileMetadata(info);
        var read = await While(Client.Read(info));
        if (!read.IsSuccessful && info.LastModified != default) return false;
        m_currentProfile = await While(SavedGame.Read(info, read.Value));
        var copy = m_currentProfile.CloudProfile;
        if (copy is not { IsValid: true }) return true;
        bool isOurs = m_resolvedProfile == null && !Factory.HasLostProgress
            && m_lastSavedProfile != null && copy.CloudIdentifier!.CompareTo(m_lastSavedProfile) == 0;
        if (!isOurs && !m_forceNoConflictResolution)
        {
            if (await While(Task.Run(() => Factory.IsWhole(copy.ProfileSaveData!)))) return await ResolveServerData(copy);
            CloudSaveLog.Log("The copy is damaged; the game here takes its place.");
            return true;
        }
        m_forceNoConflictResolution = false;
        return true;
    }

    async Task SaveInternal(SaveTask task)
    {
        if (!await OpenAndRead() || m_currentProfile is not { Metadata.IsOpen: true } current)
        {
            CloudSaveLog.Log("AndroidCloudSavePlatform.SaveInternal: nothing is copied this time.");
            return;
        }
        await SaveToPlatform(task, current.Metadata);
    }

    async Task SaveToPlatform(SaveTask task, SavedGameInfo metadata)
    {
        var played = (m_profileTimestamp ?? TimeSpan.Zero) + TimeSpan.FromSeconds(Math.Floor(Clock.Now));
        var update = new SavedGameUpdate(task.Description, played, Factory.GetAndroidSaveImage());
        byte[] blob = await While(Task.Run(task.Profile.CreateSaveBlob));
        var committed = await While(Client.Commit(metadata, update, blob));
        CloudSaveLog.Log("AndroidCloudSavePlatform.SaveInternal status: {0}, size: {1}", committed.Status, blob.Length);
        if (committed.Value is not { } info) return;
        // The player's choice held for this copy; the next one that comes from elsewhere is a new question.
        m_forceNoConflictResolution = false;
        UpdateProfileMetadata(info);
        StoreLocalReference(task.Profile.CloudIdentifier!);
    }

    /// <summary>The service has two versions; the other one stays beside the one that is kept.</summary>
    async Task<SavedGameInfo> ResolveServiceConflict(
        SavedGameInfo original, byte[] originalData, SavedGameInfo unmerged, byte[] unmergedData)
    {
        var first = await SavedGame.Read(original, originalData);
        var second = await SavedGame.Read(unmerged, unmergedData);
        // Of two that make no sense it doesn't matter which is kept, but there has to be an answer.
        bool isSecondBetter = second.IsValid
            && (!first.IsValid || first.CloudProfile!.CloudIdentifier!.CompareTo(second.CloudProfile!.CloudIdentifier) < 0);
        var chosen = isSecondBetter ? second : first;
        CloudSaveLog.Log("CloudSaveManager.ResolveConflict:\noriginal: {0}\nunmerged: {1}\nchosen: {2}", first, second, chosen);
        m_resolvedProfile = chosen.IsValid ? chosen : null;
        return chosen.Metadata;
    }

    void UpdateProfileMetadata(SavedGameInfo metadata)
    {
        m_currentProfile = new(metadata, m_currentProfile?.CloudProfile);
        m_profileTimestamp ??= metadata.PlayedTime;
    }

    void StoreLocalReference(ICloudSaveIdentifier identifier)
    {
        m_lastSavedProfile = identifier;
        // Figures that change with every copy would have the game saved, and copied, for ever.
        if (JSON.Deserialise(DefaultSave.Instance.GetString(SAVE_KEY)) is Dictionary<string, object?> stored)
        {
            var known = Factory.CreateBlankIdentifier();
            known.PopulateFromData(stored);
            if (known.CompareTo(identifier) == 0) return;
        }
        DefaultSave.Instance.SetString(SAVE_KEY, JSON.Serialise(identifier.ToDictionary()));
    }

    async Task ShowUIInternal()
    {
        var selected = await Client.Select(Factory.GetAndroidPopupTitle(), MAX_DISPLAYED_SAVE_GAMES, ALLOW_CREATE_SAVE_GAMES,
            ALLOW_DELETE_SAVE_GAMES);
        if (selected.Value is { } game) await LoadGameFromUI(game);
    }

    /// <summary>Whoever picks a copy has chosen it already.</summary>
    async Task LoadGameFromUI(SavedGameInfo game)
    {
        var read = await Client.Read(game);
        m_currentProfile = await SavedGame.Read(game, read.Value);
        if (m_currentProfile is { IsValid: true, CloudProfile: { } copy }) OnConflictResolved(copy);
        FireCloudSaveChanged();
    }

    async Task DeleteAll()
    {
        var all = await Client.FetchAll();
        foreach (var game in all.Value ?? []) await Client.Delete(game);
        CloudSaveLog.Log("AndroidCloudSavePlatform.FetchAllSaves SavesDeleted: {0}", all.Value?.Count ?? 0);
    }
}
