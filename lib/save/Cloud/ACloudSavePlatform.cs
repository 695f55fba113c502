using Quorvik.Platform;

namespace Quorvik.CloudSave;

/// <summary>Decides between the game here and its copy, as far as that can be done without the player.</summary>
public abstract class ACloudSavePlatform : Component, ICloudSavePlatform
{
    /// <summary>Whose copy was taken last.</summary>
    protected const string USER_KEY = "CloudSavePlatform.LastUserID";

    bool m_isResolvingConflict;

    public event Action<CloudProfile>? OnCloudConflictResolved;
    /// <summary>The copy was looked at.</summary>
    public event Action? OnCloudSaveChanged;

    /// <summary>The game was left before the work was done.</summary>
    public bool Destroyed { get; protected set; }
    public bool IsResolvingConflict => m_isResolvingConflict;

    public abstract void Initialise();
    public abstract Task Load();
    public abstract void SaveCurrent();
    public virtual void ShowSaveSelectionUI() { }
    public virtual bool IsExecutingTasks() => false;

    public virtual void DeleteAllSaves()
    {
        CloudSaveLog.Log("Deleting all cloud saves.");
        Prefs.Delete(USER_KEY);
    }

    /// <summary>The player has chosen, or there was nothing to choose.</summary>
    public virtual void OnConflictResolved(CloudProfile selectedProfile)
    {
        string player = SavedGameServices.Current.PlayerId;
        if (!selectedProfile.IsLocal && player.Length > 0)
        {
            CloudSaveLog.Log("Saving platform user {0}", player);
            Prefs.Set(USER_KEY, player);
            Prefs.Save();
        }
        FireCloudConflictResolved(selectedProfile);
    }

    protected void FireCloudSaveChanged() => OnCloudSaveChanged?.Invoke();
    protected void FireCloudConflictResolved(CloudProfile profile) => OnCloudConflictResolved?.Invoke(profile);

    /// <summary>True when the game here may go on; its copy is older then, or there is none.</summary>
    protected async Task<bool> ResolveServerData(CloudProfile serverProfile)
    {
        if (!serverProfile.IsValid)
        {
            CloudSaveLog.Log("ResolveServerData: Server profile missing or invalid, keep playing.");
            return true;
        }
        var factory = CloudSaveManager.Factory;
        byte[]? data = factory.GetCurrentProfileData(out int length)[..length];
        if (HasUserChanged())
        {
            CloudSaveLog.Log("Ignoring local save as platform user has changed and a cloud save is available.");
            data = null;
        }
        var local = new CloudProfile(data, factory.CreateIdentifierFromGame(), isLocal: true);
        if (local.IsValid)
        {
            if (!factory.HasLostProgress && local.CloudIdentifier!.CompareTo(serverProfile.CloudIdentifier) == 0) return true;
            CloudSaveLog.Log("ResolveServerData: remote and local are valid and are NOT equal. Show prompt");
            return await ResolveConflict(local, serverProfile);
        }
        if (m_isResolvingConflict)
        {
            CloudSaveLog.Log(
                "ResolveServerData: Local save is missing or invalid, and waiting for another conflict resolution, show prompt.");
            return await ResolveConflict(null, serverProfile);
        }
        CloudSaveLog.Log("ResolveServerData: Local save is missing or invalid, load server profile.");
        OnConflictResolved(serverProfile);
        FireCloudSaveChanged();
        return false;
    }

    /// <summary>Asks the player; one question at a time. True when she keeps the game that is here.</summary>
    protected async Task<bool> ResolveConflict(CloudProfile? localProfile, CloudProfile serverProfile)
    {
        await Loop.Until(() => !m_isResolvingConflict, DestroyToken);
        m_isResolvingConflict = true;
        try
        {
            CloudSaveLog.Log("Handing off to factory to do UI.");
            var selection = new TaskCompletionSource<CloudProfile?>();
            CloudSaveManager.Factory.ShowConflictResolution(localProfile, serverProfile, chosen => selection.TrySetResult(chosen));
            // A side that isn't there can't be chosen: whoever does keeps what she has.
            if (await selection.Task.WaitAsync(DestroyToken) is not { } selected) return true;
            CloudSaveLog.Log("User has selected a save file: \n{0}", selected);
            OnConflictResolved(selected);
            FireCloudSaveChanged();
            return selected.IsLocal;
        }
        finally { m_isResolvingConflict = false; }
    }

    static bool HasUserChanged() => Prefs.Get(USER_KEY, "") is { Length: > 0 } last
        && SavedGameServices.Current.PlayerId is { Length: > 0 } player && player != last;
}
