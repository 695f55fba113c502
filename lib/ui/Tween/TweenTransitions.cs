namespace Quorvik.UI;

/// <summary>Moves "Local Position", "Local Scale" or "Local Rotation"; of a rectangle also what only that has.</summary>
public abstract class ATransformTweenTransition<T>(float duration, T? target) : ATweenTransition<T>(duration, target) where T : Transform
{
    private protected override object? Access(T target, string name) => TransformAccess.Of(target, name);
}

public sealed class TransformTweenTransition(float duration, Transform? target = null)
    : ATransformTweenTransition<Transform>(duration, target);

/// <summary>
/// Moves "Slide" in sizes of the element, "Size Delta", "Pivot", "Anchor Min", "Anchor Max", and all that a transform has.
/// </summary>
public sealed class RectTransformTweenTransition(float duration, RectTransform? target = null)
    : ATransformTweenTransition<RectTransform>(duration, target);

/// <summary>Moves "Color", and all that a rectangle has.</summary>
public abstract class AGraphicTweenTransition<T>(float duration, T? target) : ATweenTransition<T>(duration, target) where T : Graphic
{
    private protected override object? Access(T target, string name) => name == "Color"
        ? new TweenAccess<Colour>(() => target.Colour, value => target.Colour = value)
        : TransformAccess.Of(target.Transform, name);
}

public sealed class GraphicTweenTransition(float duration, Graphic? target = null) : AGraphicTweenTransition<Graphic>(duration, target);

/// <summary>Moves "UV Rect", and all that a graphic has.</summary>
public sealed class RawImageTweenTransition(float duration, RawImage? target = null) : AGraphicTweenTransition<RawImage>(duration, target)
{
    private protected override object? Access(RawImage target, string name) =>
        name == "UV Rect" ? new TweenAccess<Rect>(() => target.Uv, value => target.Uv = value) : base.Access(target, name);
}

/// <summary>Moves "Opacity", of a group that it adds where there is none.</summary>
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

/// <summary>Moves "Fade Offset": the letters of a text come and go.</summary>
public sealed class SmartTextFadeFXTweenTransition(float duration, SmartTextFadeFX? target = null)
    : ATweenTransition<SmartTextFadeFX>(duration, target)
{
    private protected override object? Access(SmartTextFadeFX target, string name) =>
        name == "Fade Offset" ? new TweenAccess<float>(() => target.FadeOffset, value => target.FadeOffset = value) : null;
}

/// <summary>
/// Flies to another element: "Local Position" ends there, moved by its end value. Where that is, is found out when the sequence begins.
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

/// <summary>Moves "Color" of a picture that stands in the world, and all that a transform has.</summary>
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
