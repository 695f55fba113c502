namespace Quorvik.Tutorial;

/// <summary>Waits for a number of frames.</summary>
public sealed class WaitForFramesAction(int frames = 1) : ATutorialAction
{
    public override async Task Perform(CancellationToken stop)
    {
        for (int i = 0; i < frames; i++) await Loop.NextFrame(stop);
    }
}

/// <summary>Waits for a point of the frame, or completes immediately with None. This game doesn't use it.</summary>
public sealed class SimpleCoroutineAction(SimpleCoroutineAction.CoroutineTypes type = SimpleCoroutineAction.CoroutineTypes.None)
    : ATutorialAction
{
    public enum CoroutineTypes { None, WaitForEndOfFrame, WaitForNextFrame }

    public override async Task Perform(CancellationToken stop)
    {
        if (type == CoroutineTypes.WaitForEndOfFrame) await Loop.EndOfFrame(stop);
        else if (type == CoroutineTypes.WaitForNextFrame) await Loop.NextFrame(stop);
    }
}

/// <summary>Waits for a number of seconds; by default in real time, so that it also works while the game is paused.</summary>
public sealed class WaitForSecondsAction(float duration, TimeKind time = TimeKind.Real) : ATutorialAction
{
    public override async Task Perform(CancellationToken stop) => await Loop.Delay(duration, time, stop);
}

/// <summary>Waits until a condition holds.</summary>
public sealed class WaitForConditionAction(ATutorialCondition condition) : ATutorialAction
{
    public override async Task Perform(CancellationToken stop) => await Loop.Until(condition.IsConditionMet, stop);
}
