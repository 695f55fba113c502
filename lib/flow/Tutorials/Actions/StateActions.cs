using Quorvik.Core.Logging;

namespace Quorvik.Tutorial;

/// <summary>Marks a tutorial as over, often the running one, so that a break later on does not bring it back.</summary>
public sealed class CompleteTutorialAction(string tutorialId) : AInstantAction
{
    protected override void PerformInstant() => TutorialManager.Instance.MarkAndSaveCompleted(tutorialId);
}

/// <summary>Lets a tutorial start again.</summary>
public sealed class ResetTutorialAction(string tutorialId) : AInstantAction
{
    protected override void PerformInstant() => TutorialManager.Instance.ResetTutorial(tutorialId);
}

/// <summary>Begins or ends a time in which states are not written one by one.</summary>
public sealed class TutorialBulkSaveAction(bool isBegin = true) : AInstantAction
{
    protected override void PerformInstant()
    {
        if (isBegin) TutorialManager.Instance.StartBulkSave();
        else TutorialManager.Instance.EndBulkSave();
    }
}

/// <summary>Writes a line into the log.</summary>
public sealed class DebugLogAction(string messageToLog) : AInstantAction
{
    protected override void PerformInstant() => Log.Info(LogID.TUTORIAL, "{0}", messageToLog);
}
