using System.Collections;
using Quorvik.Core.Logging;

namespace Quorvik.UI;

/// <summary>
/// Animates named properties of one target: `new CanvasGroupTweenTransition(0.2f) { { "Opacity", 0f, 1f } }`. Without a target, it uses
/// the component on the animator's object.
/// </summary>
public abstract class ATweenTransition<TTarget>(float duration, TTarget? target) : ATweenBase(duration), IEnumerable where TTarget : class
{
    readonly List<APropertyTransition> m_transitions = [];
    TTarget? m_target = target;

    public void Add<T>(string name, T end, Ease ease = Ease.Linear) => Add(name, false, default!, end, ease, null);
    public void Add<T>(string name, T start, T end, Ease ease = Ease.Linear) => Add(name, true, start, end, ease, null);
    public void Add<T>(string name, T start, T end, Curve curve) => Add(name, true, start, end, Ease.Own, curve);

    internal override bool IsEmpty => m_target == null || m_transitions.Count == 0;

    internal override void InitialisePropertyBindings(TweenPropertyHandler handler, SceneObject owner)
    {
        m_target ??= Find(owner);
        if (m_target == null) return;
        foreach (var transition in m_transitions)
            if (!transition.Register(handler, m_target, Access(m_target, transition.Name)))
                Log.Warning(LogID.UI, "{0} has no {1} that could move like this.", typeof(TTarget).Name, transition.Name);
    }

    internal override void ApplyTweens(Tween sequence, float position, TweenPropertyHandler handler)
    {
        foreach (var transition in m_transitions)
            if (handler.GetProperty(m_target!, transition.Name)?.CreateTween(Duration, transition) is { } tween)
                sequence.At(position, transition.Eased(tween));
    }

    private protected virtual TTarget? Find(SceneObject owner) => owner.Get<TTarget>();
    /// <summary>Returns a TweenAccess of the property's type; null for unknown names.</summary>
    private protected abstract object? Access(TTarget target, string name);

    void Add<T>(string name, bool useStartValue, T start, T end, Ease ease, Curve? curve) =>
        m_transitions.Add(new PropertyTransition<T>(name, useStartValue, start, end, ease, curve));

    IEnumerator IEnumerable.GetEnumerator() => m_transitions.GetEnumerator();
}
