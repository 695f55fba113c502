namespace Quorvik.Tutorial;

/// <summary>Stores which tutorials are complete.</summary>
public interface ITutorialSaveSystem
{
    void SaveTutorialState(string tutorialId, bool isComplete);
    /// <summary>Several states are saved until EndBulkSave, so they need not be written to the disk one by one.</summary>
    void BeginBulkSave();
    void EndBulkSave();
    bool IsTutorialCompleted(string tutorialId);
}

/// <summary>Stores them in the settings file, for games without saved games.</summary>
public sealed class PreferencesTutorialSaveSystem : ITutorialSaveSystem
{
    bool m_isBulkOperation;

    public void SaveTutorialState(string tutorialId, bool isComplete)
    {
        Prefs.Set("tutorial." + tutorialId, isComplete ? 1 : 0);
        if (!m_isBulkOperation) Prefs.Save();
    }

    public void BeginBulkSave() => m_isBulkOperation = true;

    public void EndBulkSave()
    {
        m_isBulkOperation = false;
        Prefs.Save();
    }

    public bool IsTutorialCompleted(string tutorialId) => Prefs.Get("tutorial." + tutorialId, 0) > 0;
}
