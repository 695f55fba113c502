namespace Quorvik.UI;

/// <summary>A step of a tween sequence.</summary>
public abstract class ATweenBase(float duration)
{
    /// <summary>Seconds until the next step of its layer begins.</summary>
    public float Duration => duration;
    /// <summary>Nothing would happen.</summary>
    internal virtual bool IsEmpty => false;

    /// <summary>Notes how all it changes is at first; what has no target of its own is meant for the animator's object.</summary>
    internal virtual void InitialisePropertyBindings(TweenPropertyHandler handler, SceneObject owner) { }
    internal abstract void ApplyTweens(Tween sequence, float position, TweenPropertyHandler handler);
}

/// <summary>Waits.</summary>
public sealed class TweenDelay(float duration) : ATweenBase(duration)
{
    internal override void ApplyTweens(Tween sequence, float position, TweenPropertyHandler handler) { }
}

/// <summary>Calls something and takes no time.</summary>
public sealed class TweenEvent(Action? onTrigger) : ATweenBase(0)
{
    internal override bool IsEmpty => onTrigger == null;
    internal override void ApplyTweens(Tween sequence, float position, TweenPropertyHandler handler) => sequence.At(position, onTrigger!);
}
