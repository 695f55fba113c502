using Quorvik.Core.Logging;

namespace Quorvik.Tutorial;

/// <summary>Marks a tutorial as complete, usually the running one, so that it is not repeated if it is interrupted later on.</summary>
public sealed class CompleteTutorialAction(string tutorialId) : AInstantAction
{
    protected override void PerformInstant() => TutorialManager.Instance.MarkAndSaveCompleted(tutorialId);
}

/// <summary>Resets a tutorial, so that it can start again. This game doesn't use it.</summary>
public sealed class ResetTutorialAction(string tutorialId) : AInstantAction
{
    protected override void PerformInstant() => TutorialManager.Instance.ResetTutorial(tutorialId);
}

/// <summary>Begins or ends a bulk save, during which states are not written one by one. This game doesn't use it.</summary>
public sealed class TutorialBulkSaveAction(bool isBegin = true) : AInstantAction
{
    protected override void PerformInstant()
    {
        if (isBegin) TutorialManager.Instance.StartBulkSave();
        else TutorialManager.Instance.EndBulkSave();
    }
}

/// <summary>Writes a line into the log. This game doesn't use it.</summary>
public sealed class DebugLogAction(string messageToLog) : AInstantAction
{
    protected override void PerformInstant() => Log.Info(LogID.TUTORIAL, "{0}", messageToLog);
}
