using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Tutorial;

/// <summary>Starts tutorials when their conditions are met, one at a time.</summary>
[Order(-31000)]
public sealed class TutorialManager : Singleton<TutorialManager>
{
    readonly Dictionary<string, TutorialLogic> m_tutorialsByKey = [];
    readonly List<TutorialLogic> m_allTutorials = [];
    TutorialLogic? m_activeTutorial;
    ITutorialSaveSystem? m_saveSystem;
    bool m_isActive;

    public bool IsInTutorial => Enabled && m_isActive && m_activeTutorial != null;
    /// <summary>The id of the running tutorial.</summary>
    public string? ActiveTutorial => m_activeTutorial?.TutorialId;

    /// <summary>If several tutorials could start, the first one in the list does.</summary>
    public void Initialise(IReadOnlyList<TutorialData> tutorials, ITutorialSaveSystem saveSystem)
    {
        CleanUpActive();
        m_allTutorials.Clear();
        m_tutorialsByKey.Clear();
        foreach (var data in tutorials)
        {
            var logic = new TutorialLogic(data);
            m_allTutorials.Add(logic);
            m_tutorialsByKey[data.TutorialId] = logic;
        }
        m_saveSystem = saveSystem;
    }

    public void Activate() => m_isActive = true;

    /// <summary>Prevents further tutorials from starting; returns whether they could before.</summary>
    public bool Deactivate()
    {
        bool wasActive = m_isActive;
        m_isActive = false;
        return wasActive;
    }

    /// <summary>Reads from the saved game which tutorials are complete.</summary>
    public void Load()
    {
        if (m_saveSystem == null)
        {
            Log.Error(LogID.TUTORIAL, "Unable to load state for TutorialManager - no SaveSystem linked!");
            return;
        }
        CleanUpActive();
        foreach (var tutorial in m_allTutorials)
            if (m_saveSystem.IsTutorialCompleted(tutorial.TutorialId)) tutorial.MarkComplete();
            else tutorial.Reset();
    }

    /// <summary>Tells all steps whether their tutorial is complete.</summary>
    public void UpdateTutorialStates()
    {
        if (m_saveSystem == null) return;
        foreach (var tutorial in m_allTutorials) tutorial.UpdateActionStates(m_saveSystem.IsTutorialCompleted(tutorial.TutorialId));
    }

    public void StartBulkSave() => m_saveSystem?.BeginBulkSave();
    public void EndBulkSave() => m_saveSystem?.EndBulkSave();

    public void BulkSaveAll()
    {
        StartBulkSave();
        foreach (var tutorial in m_allTutorials) Save(tutorial);
        EndBulkSave();
    }

    /// <summary>If the tutorial is running, it continues to its end.</summary>
    public void MarkAndSaveCompleted(string tutorialId)
    {
        if (Find(tutorialId) is not { } tutorial) return;
        tutorial.MarkComplete();
        Save(tutorial);
    }

    /// <summary>Cancels the running tutorial. It starts again later, unless it is marked as complete.</summary>
    public void CancelActive()
    {
        var tutorial = m_activeTutorial;
        CleanUpActive();
        if (tutorial?.CurrentState == TutorialStates.Running) tutorial.Reset();
    }

    /// <summary>Allows the tutorial to start again.</summary>
    public void ResetTutorial(string tutorialId)
    {
        if (Find(tutorialId) is not { } tutorial) return;
        if (tutorial == m_activeTutorial) CleanUpActive();
        tutorial.Reset();
        Save(tutorial);
    }

    public void ResetAll(bool save)
    {
        CleanUpActive();
        foreach (var tutorial in m_allTutorials) tutorial.Reset();
        if (save) BulkSaveAll();
    }

    /// <summary>Marks all tutorials as complete.</summary>
    public void Skip()
    {
        CleanUpActive();
        foreach (var tutorial in m_allTutorials) tutorial.MarkComplete();
        BulkSaveAll();
    }

    /// <summary>False for an unknown id.</summary>
    public bool IsTutorialFinished(string tutorialId) => m_tutorialsByKey.TryGetValue(tutorialId, out var tutorial) && tutorial.IsCompleted;

    protected override void OnUpdate()
    {
        if (!m_isActive) return;
        for (int i = 0, count = m_allTutorials.Count; i < count; i++)
        {
            var tutorial = m_allTutorials[i];
            if (tutorial == m_activeTutorial) continue;
            if (tutorial.CheckSkipConditions())
            {
                tutorial.MarkComplete();
                Save(tutorial);
            }
            else if (m_activeTutorial == null && tutorial.CheckStartConditions()) Start(tutorial).Forget();
        }
    }

    protected override void OnDestroy()
    {
        CleanUpActive();
        base.OnDestroy();
    }

    async Task Start(TutorialLogic tutorial)
    {
        m_activeTutorial = tutorial;
        if (!await tutorial.Run()) return;
        if (m_activeTutorial == tutorial) m_activeTutorial = null;
        Save(tutorial);
    }

    void CleanUpActive()
    {
        if (m_activeTutorial is not { } tutorial) return;
        m_activeTutorial = null;
        tutorial.TidyUp();
        // Otherwise the darkened screen would keep blocking the input.
        if (TutorialViewController.Exists) TutorialViewController.Instance.HideAll();
    }

    TutorialLogic? Find(string tutorialId)
    {
        if (m_tutorialsByKey.TryGetValue(tutorialId, out var tutorial)) return tutorial;
        Log.Error(LogID.TUTORIAL, "There is no tutorial {0}.", tutorialId);
        return null;
    }

    void Save(TutorialLogic tutorial) =>
        m_saveSystem?.SaveTutorialState(tutorial.TutorialId, tutorial.CurrentState == TutorialStates.Completed);
}
