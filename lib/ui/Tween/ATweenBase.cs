namespace Quorvik.UI;

/// <summary>A step of a tween sequence.</summary>
public abstract class ATweenBase(float duration)
{
    /// <summary>The seconds until the next step of the same layer starts.</summary>
    public float Duration => duration;
    /// <summary>True if the step does nothing.</summary>
    internal virtual bool IsEmpty => false;

    /// <summary>
    /// Registers the properties that the step changes, with their start values. Steps without their own target change the animator's
    /// object.
    /// </summary>
    internal virtual void InitialisePropertyBindings(TweenPropertyHandler handler, SceneObject owner) { }
    internal abstract void ApplyTweens(Tween sequence, float position, TweenPropertyHandler handler);
}

/// <summary>Waits.</summary>
public sealed class TweenDelay(float duration) : ATweenBase(duration)
{
    internal override void ApplyTweens(Tween sequence, float position, TweenPropertyHandler handler) { }
}

/// <summary>Calls a function. Takes no time.</summary>
public sealed class TweenEvent(Action? onTrigger) : ATweenBase(0)
{
    internal override bool IsEmpty => onTrigger == null;
    internal override void ApplyTweens(Tween sequence, float position, TweenPropertyHandler handler) => sequence.At(position, onTrigger!);
}
