namespace Quorvik.UI;

/// <summary>
/// Animates "Local Position", "Local Scale" and "Local Rotation", and for rectangles also the properties listed at
/// RectTransformTweenTransition.
/// </summary>
public abstract class ATransformTweenTransition<T>(float duration, T? target) : ATweenTransition<T>(duration, target) where T : Transform
{
    private protected override object? Access(T target, string name) => TransformAccess.Of(target, name);
}

public sealed class TransformTweenTransition(float duration, Transform? target = null)
    : ATransformTweenTransition<Transform>(duration, target);

/// <summary>
/// Animates "Slide" (in multiples of the element's size), "Size Delta", "Pivot", "Anchor Min" and "Anchor Max", and all properties of a
/// transform.
/// </summary>
public sealed class RectTransformTweenTransition(float duration, RectTransform? target = null)
    : ATransformTweenTransition<RectTransform>(duration, target);

/// <summary>Animates "Color" and all properties of a rectangle.</summary>
public abstract class AGraphicTweenTransition<T>(float duration, T? target) : ATweenTransition<T>(duration, target) where T : Graphic
{
    private protected override object? Access(T target, string name) => name == "Color"
        ? new TweenAccess<Colour>(() => target.Colour, value => target.Colour = value)
        : TransformAccess.Of(target.Transform, name);
}

/// <summary>Animates any graphic. This game doesn't use it.</summary>
public sealed class GraphicTweenTransition(float duration, Graphic? target = null) : AGraphicTweenTransition<Graphic>(duration, target);

/// <summary>Animates "UV Rect" and all properties of a graphic. This game doesn't use it.</summary>
public sealed class RawImageTweenTransition(float duration, RawImage? target = null) : AGraphicTweenTransition<RawImage>(duration, target)
{
    private protected override object? Access(RawImage target, string name) =>
        name == "UV Rect" ? new TweenAccess<Rect>(() => target.Uv, value => target.Uv = value) : base.Access(target, name);
}

/// <summary>Animates "Opacity" of a canvas group, which is added if there is none.</summary>
public sealed class CanvasGroupTweenTransition(float duration, CanvasGroup? target = null) : ATweenTransition<CanvasGroup>(duration, target)
{
    private protected override CanvasGroup Find(SceneObject owner)
    {
        if (base.Find(owner) is { } found) return found;
        owner.Add(new CanvasGroup().As(out var made));
        return made;
    }

    private protected override object? Access(CanvasGroup target, string name) =>
        name == "Opacity" ? new TweenAccess<float>(() => target.Alpha, value => target.Alpha = value) : null;
}

/// <summary>Animates "Fade Offset", which fades the letters of a text in and out. This game doesn't use it.</summary>
public sealed class SmartTextFadeFXTweenTransition(float duration, SmartTextFadeFX? target = null)
    : ATweenTransition<SmartTextFadeFX>(duration, target)
{
    private protected override object? Access(SmartTextFadeFX target, string name) =>
        name == "Fade Offset" ? new TweenAccess<float>(() => target.FadeOffset, value => target.FadeOffset = value) : null;
}

/// <summary>
/// Animates "Local Position" so that it ends at another element, plus the end value as an offset. The position is determined when the
/// sequence starts. This game doesn't use it.
/// </summary>
public sealed class HxFlyToTargetTweenTransition(float duration, Transform flyToTarget, Transform? target = null)
    : ATweenTransition<Transform>(duration, target)
{
    private protected override object? Access(Transform target, string name) => name != "Local Position" ? null
        : new TweenAccess<Vector3>(() => target.LocalPosition, value => target.LocalPosition = value,
            (transition, duration) => Fly(target, transition, duration));

    Tween Fly(Transform target, PropertyTransition<Vector3> transition, float duration)
    {
        var end = Vector3.Transform(flyToTarget.Position, target.Parent?.ToLocal ?? Matrix4x4.Identity) + transition.EndValue;
        return transition.UseStartValue
            ? Tween.FromTo(value => target.LocalPosition = value, transition.StartValue, end, duration)
            : Tween.To(() => target.LocalPosition, value => target.LocalPosition = value, end, duration);
    }
}

/// <summary>Animates "Color" of a picture in the world and all properties of a transform. This game doesn't use it.</summary>
public sealed class HxSpriteRendererTweenTransition(float duration, MeshRenderer? target = null)
    : ATweenTransition<MeshRenderer>(duration, target)
{
    static readonly NameId s_colour = "_Colour";

    private protected override object? Access(MeshRenderer target, string name)
    {
        if (name != "Color") return TransformAccess.Of(target.Transform, name);
        var shown = Colour.White;
        if (target.Materials is [{ } material, ..] && material.TryGet(s_colour, out Colour own)) shown = own;
        var values = new PropertySet();
        return new TweenAccess<Colour>(() => shown, value =>
        {
            values[s_colour] = shown = value;
            target.Override(values, 0);
        });
    }
}
