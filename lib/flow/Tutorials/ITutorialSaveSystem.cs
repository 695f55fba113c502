namespace Quorvik.Tutorial;

/// <summary>Remembers which tutorials are over.</summary>
public interface ITutorialSaveSystem
{
    void SaveTutorialState(string tutorialId, bool isComplete);
    /// <summary>Many states follow; they need not reach the disk one by one.</summary>
    void BeginBulkSave();
    void EndBulkSave();
    bool IsTutorialCompleted(string tutorialId);
}

/// <summary>Keeps them with the settings, for games without a saved game.</summary>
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
