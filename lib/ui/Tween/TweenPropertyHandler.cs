namespace Quorvik.UI;

/// <summary>All properties that an animator's sequences change, with their start values.</summary>
sealed class TweenPropertyHandler
{
    readonly Dictionary<(object Target, string Name), ITweenProperty> m_registeredTweenProperty = [];

    /// <summary>
    /// The first transition of a property determines its initial value: the transition's start value, or else the current one.
    /// </summary>
    public void RegisterProperty<T>(object target, string name, TweenAccess<T> access, PropertyTransition<T>? transition = null)
    {
        if (m_registeredTweenProperty.ContainsKey((target, name))) return;
        var value = transition is { UseStartValue: true } ? transition.StartValue : access.Get();
        m_registeredTweenProperty.Add((target, name), new TweenProperty<T>(access, value));
    }

    public ITweenProperty? GetProperty(object target, string name) => m_registeredTweenProperty.GetValueOrDefault((target, name));

    public void ResetProperties()
    {
        foreach (var property in m_registeredTweenProperty.Values) property.ResetState();
    }
}

/// <summary>A property that an animator changes.</summary>
interface ITweenProperty
{
    void ResetState();
    Tween? CreateTween(float duration, APropertyTransition transition);
}

/// <summary>A property of type T with its initial value.</summary>
sealed class TweenProperty<T>(TweenAccess<T> access, T defaultValue) : ITweenProperty
{
    public void ResetState() => access.Set(defaultValue);

    public Tween? CreateTween(float duration, APropertyTransition transition) =>
        transition is not PropertyTransition<T> typed ? null
        : access.Create?.Invoke(typed, duration) ??
        (typed.UseStartValue ? Tween.FromTo(access.Set, typed.StartValue, typed.EndValue, duration)
        : Tween.To(access.Get, access.Set, typed.EndValue, duration));
}

/// <summary>
/// How a property is read and written. Create replaces the default animation for values that can't be interpolated directly.
/// </summary>
sealed record TweenAccess<T>(Func<T> Get, Action<T> Set, Func<PropertyTransition<T>, float, Tween>? Create = null);
