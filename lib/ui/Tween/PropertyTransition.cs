namespace Quorvik.UI;

/// <summary>The animation of one property.</summary>
public abstract class APropertyTransition(string name, Ease ease, Curve? curve)
{
    public string Name => name;

    internal abstract bool Register(TweenPropertyHandler handler, object target, object? access);
    internal Tween Eased(Tween tween) => curve != null ? tween.With(curve) : tween.With(ease);
}

/// <summary>Runs from the current value, or from a start value, to the end value.</summary>
public sealed class PropertyTransition<T>(string name, bool useStartValue, T startValue, T endValue, Ease ease, Curve? curve)
    : APropertyTransition(name, ease, curve)
{
    public bool UseStartValue => useStartValue;
    public T StartValue => startValue;
    public T EndValue => endValue;

    internal override bool Register(TweenPropertyHandler handler, object target, object? access)
    {
        if (access is not TweenAccess<T> typed) return false;
        handler.RegisterProperty(target, Name, typed, this);
        return true;
    }
}
