using Quorvik.Core.Logging;

namespace Quorvik.Tutorial;

/// <summary>Runs one tutorial.</summary>
sealed class TutorialLogic(TutorialData data)
{
    CancellationTokenSource? m_run;

    public string TutorialId => data.TutorialId;
    public TutorialStates CurrentState { get; private set; }
    public bool IsCompleted => CurrentState is TutorialStates.UnsavedComplete or TutorialStates.Completed || !data.IsEnabled;

    public bool CheckStartConditions() =>
        data.IsEnabled && CurrentState == TutorialStates.Idle && data.Conditions.AllConditionsMet();

    public bool CheckSkipConditions() =>
        data.IsEnabled && CurrentState == TutorialStates.Idle && data.SkipConditions.Count > 0 && data.SkipConditions.AllConditionsMet();

    /// <summary>Tells all steps whether the tutorial is complete.</summary>
    public void UpdateActionStates(bool isComplete)
    {
        foreach (var action in data.Actions) action.OnLoaded(isComplete);
    }

    /// <summary>Runs the steps one after another; returns false if it was cancelled.</summary>
    public async Task<bool> Run()
    {
        CurrentState = TutorialStates.Running;
        var run = m_run = new();
        try
        {
            foreach (var action in data.Actions)
            {
                await action.Perform(run.Token);
                if (run.IsCancellationRequested) return false;
            }
            CompleteTutorial(data.SaveOnComplete ? TutorialStates.Completed : TutorialStates.UnsavedComplete);
        }
        catch (OperationCanceledException) when (run.IsCancellationRequested) { return false; }
        catch (Exception error)
        {
            Log.Exception(LogID.TUTORIAL, "{0}: {1}", TutorialId, error);
            if (TutorialViewController.Exists) TutorialViewController.Instance.HideAll();
            // After an error the tutorial counts as complete until the next start, so that it doesn't begin again at once.
            CompleteTutorial(TutorialStates.UnsavedComplete);
        }
        return true;
    }

    /// <summary>A step may already have marked it as complete.</summary>
    void CompleteTutorial(TutorialStates state)
    {
        if (CurrentState != TutorialStates.Completed) CurrentState = state;
    }

    public void MarkComplete() => CurrentState = TutorialStates.Completed;
    public void Reset() => CurrentState = TutorialStates.Idle;
    /// <summary>Cancels the running step.</summary>
    public void TidyUp() => m_run?.Cancel();
}
