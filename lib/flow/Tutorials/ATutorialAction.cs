namespace Quorvik.Tutorial;

/// <summary>One step of a tutorial. It may run several times, so what it remembers belongs into its method.</summary>
public abstract class ATutorialAction
{
    /// <summary>Ends when the step is done; stopped when the tutorial is skipped or reset, so use `using` and `finally`.</summary>
    public abstract Task Perform(CancellationToken stop);

    /// <summary>Told after the saved game was read: whether the tutorial is over.</summary>
    public virtual void OnLoaded(bool isComplete) { }
}

/// <summary>A step that is done at once.</summary>
public abstract class AInstantAction : ATutorialAction
{
    public sealed override Task Perform(CancellationToken stop)
    {
        PerformInstant();
        return Task.CompletedTask;
    }

    protected abstract void PerformInstant();
}

/// <summary>A step that does something with a tagged part of the interface.</summary>
public abstract class ATutorialTargetAction(string targetTag, int targetIndex = -1) : AInstantAction
{
    protected string TargetTag => targetTag;
    protected int TargetIndex => targetIndex;

    protected TutorialTarget? GetTarget() => targetTag.Length == 0 ? null : TutorialTarget.GetTarget(targetTag, targetIndex);
}
