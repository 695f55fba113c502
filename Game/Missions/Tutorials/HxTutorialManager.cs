using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Tutorial;

/// <summary>
/// Guides new players: starts the lessons of <see cref="Lessons"/> when their time has come, keeps in the saved game which are over, and
/// knows when the first hour is.
/// </summary>
sealed partial class HxTutorialManager : SceneSingleton<HxTutorialManager>, ISingletonInitialiser<GameSaveManager>, ITutorialSaveSystem
{
    readonly List<string> m_cachedActiveTutorialIDs = [];

    /// <summary>Raised when the first hour is complete.</summary>
    public event Action? OnFTUECompleted;
    /// <summary>The argument is the ID of the tutorial.</summary>
    public event Action<string>? OnTutorialComplete;

    /// <summary>All tutorials. When several can start, the first one does.</summary>
    public IReadOnlyList<TutorialData> TutorialDataList { get; init; } = Lessons.All;
    /// <summary>The first hour ends with this tutorial.</summary>
    public string LastFTUETutorialID { get; init; } = Lessons.LastOfFirstHour;
    /// <summary>After this tutorial, the variant of the experiment is fixed.</summary>
    public string LastTutorialStepBeforeABTest { get; init; } = Lessons.LastBeforeParting;
    public string LastDressUpTutorialStep { get; init; } = Lessons.LastOfDressUp;
    public string LastTimeTrialTutorialStep { get; init; } = Lessons.LastOfTimeTrial;

    public TutorialsModel Tutorials => GameState.Instance.Tutorials;

    public Task<bool> Initialise(GameSaveManager save)
    {
        if (KnownPlayer.HasLearned && !IsFTUEComplete()) Lessons.Learn(GameState.Instance);
        TutorialManager.Instance.Initialise(TutorialDataList, this);
        TutorialManager.Instance.Load();
        TutorialManager.Instance.Activate();
        LessonCommands.Add();
        InitABTestFTUEFlow();
        if (IsFTUEComplete() && !Prefs.Has(BootLoadingScreen.USE_REGULAR_BOOT_LOADING_UI_KEY)) UseRegularBootLoadingUI();
        RestartFlowHandler.OnRestartFlowBegin -= OnRestartFlowBegin;
        RestartFlowHandler.OnRestartFlowBegin += OnRestartFlowBegin;
        Log.Info(LogID.BOOT, "Initialise HxTutorialManager finished");
        return Task.FromResult(true);
    }

    public bool IsFTUEComplete() => IsTutorialCompleted(LastFTUETutorialID);
    public bool IsTutorialCompleted(string tutorialId) => Tutorials.IsTutorialCompleted(tutorialId);

    public void SaveTutorialState(string tutorialId, bool isComplete)
    {
        bool wasLearning = !IsFTUEComplete();
        Tutorials.SaveTutorialState(tutorialId, isComplete);
        if (isComplete) OnTutorialComplete?.Invoke(tutorialId);
        if (!wasLearning || !IsFTUEComplete()) return;
        TransferHorseToRehabAction.GiveUsualTime();
        OnFTUECompleted?.Invoke();
    }

    // The saved game is always written as a whole, so there is nothing to group.
    public void BeginBulkSave() { }
    public void EndBulkSave() { }

    /// <summary>Marks a tutorial that starts again when the player leaves its race.</summary>
    public void CacheActiveTutorialID(string tutorialId)
    {
        if (!m_cachedActiveTutorialIDs.Contains(tutorialId)) m_cachedActiveTutorialIDs.Add(tutorialId);
    }

    public void ClearCachedTutorialIDs() => m_cachedActiveTutorialIDs.Clear();

    /// <summary>Resets all marked tutorials.</summary>
    public void ResetCachedTutorialIDs()
    {
        foreach (string id in m_cachedActiveTutorialIDs) TutorialManager.Instance.ResetTutorial(id);
    }

    /// <summary>From now on, the loading screen for returning players is used.</summary>
    public static void UseRegularBootLoadingUI()
    {
        Prefs.Set(BootLoadingScreen.USE_REGULAR_BOOT_LOADING_UI_KEY, 1);
        Prefs.Save();
    }

    protected override void OnDestroy()
    {
        if (TutorialManager.Exists) TutorialManager.Instance.ResetAll(save: false);
        base.OnDestroy();
    }

    void OnRestartFlowBegin()
    {
        Log.Info(LogID.FTUE, "HxTutorialManager::OnRestartFlowBegin. Resetting...");
        TutorialManager.Instance.Deactivate();
        TutorialManager.Instance.ResetAll(save: false);
        if (TutorialViewController.Exists) TutorialViewController.Instance.HideAll();
    }
}
