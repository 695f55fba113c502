using System.Collections;

namespace Quorvik.UI;

/// <summary>Base class of steps that switch something on or off. They take no time, and a reset restores the initial state.</summary>
public abstract class ATweenComponentToggle<T>() : ATweenBase(0), IEnumerable where T : class
{
    readonly List<(T? Target, bool Value)> m_toggleSet = [];

    public void Add(T? target, bool value) => m_toggleSet.Add((target, value));

    internal override bool IsEmpty => m_toggleSet.Count == 0;

    internal override void InitialisePropertyBindings(TweenPropertyHandler handler, SceneObject owner)
    {
        foreach (var (target, _) in m_toggleSet)
            if (target != null) handler.RegisterProperty(target, "Enabled",
                new TweenAccess<bool>(() => Read(target), value => Write(target, value)));
    }

    internal override void ApplyTweens(Tween sequence, float position, TweenPropertyHandler handler)
    {
        foreach (var (target, value) in m_toggleSet)
            if (target != null) sequence.At(position, () => Write(target, value));
    }

    private protected abstract bool Read(T target);
    private protected abstract void Write(T target, bool value);

    IEnumerator IEnumerable.GetEnumerator() => m_toggleSet.GetEnumerator();
}

/// <summary>Enables or disables components: `new TweenBehaviourToggle { { image, true } }`. This game doesn't use it.</summary>
public sealed class TweenBehaviourToggle : ATweenComponentToggle<Component>
{
    private protected override bool Read(Component target) => target.Enabled;
    private protected override void Write(Component target, bool value) => target.Enabled = value;
}

/// <summary>Activates or deactivates objects. This game doesn't use it.</summary>
public sealed class TweenObjectToggle : ATweenComponentToggle<SceneObject>
{
    private protected override bool Read(SceneObject target) => target.Active;
    private protected override void Write(SceneObject target, bool value) => target.Active = value;
}
