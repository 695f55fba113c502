namespace Quorvik.UI;

/// <summary>The properties of a transform that can be animated, by name.</summary>
static class TransformAccess
{
    public static object? Of(Transform at, string name) => name switch
    {
        "Local Position" => new TweenAccess<Vector3>(() => at.LocalPosition, value => at.LocalPosition = value),
        "Local Scale" => new TweenAccess<Vector3>(() => at.LocalScale, value => at.LocalScale = value),
        "Local Rotation" => new TweenAccess<Vector3>(() => Angles.ToEuler(at.LocalRotation),
            value => at.LocalRotation = Angles.FromEuler(value),
            (transition, duration) => Turn(at, transition, duration)),
        _ => at is RectTransform rect ? Of(rect, name) : null,
    };

    static object? Of(RectTransform at, string name) => name switch
    {
        "Anchor Max" => new TweenAccess<Vector2>(() => at.AnchorMax, value => at.AnchorMax = value),
        "Anchor Min" => new TweenAccess<Vector2>(() => at.AnchorMin, value => at.AnchorMin = value),
        "Pivot" => new TweenAccess<Vector2>(() => at.Pivot, value => at.Pivot = value),
        "Size Delta" => new TweenAccess<Vector2>(() => at.SizeDelta, value => at.SizeDelta = value),
        "Slide" => new TweenAccess<Vector2>(() => at.Slide, value => at.Slide = value),
        _ => null,
    };

    /// <summary>Turns the shorter way.</summary>
    static Tween Turn(Transform at, PropertyTransition<Vector3> transition, float duration)
    {
        var end = Angles.FromEuler(transition.EndValue);
        return transition.UseStartValue
            ? Tween.FromTo(value => at.LocalRotation = value, Angles.FromEuler(transition.StartValue), end, duration)
            : Tween.To(() => at.LocalRotation, value => at.LocalRotation = value, end, duration);
    }
}
