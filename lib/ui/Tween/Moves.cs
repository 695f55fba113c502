namespace Quorvik.UI;

/// <summary>The usual sequences for showing and hiding elements: `new TweenAnimator { EntrySequence = Moves.PopIn() }`.</summary>
public static class Moves
{
    const float In = 0.24f, Out = 0.14f;

    public static TweenSequence FadeIn(float duration = In) => new([Fade(duration, 0, 1)]);
    public static TweenSequence FadeOut(float duration = Out) => new([Fade(duration, 1, 0)]);

    public static TweenSequence PopIn(float duration = In) =>
        new([Fade(duration / 2, 0, 1)], [Scale(duration, 0.8f, 1, Ease.OutBack)]);
    public static TweenSequence PopOut(float duration = Out) =>
        new([Fade(duration, 1, 0)], [Scale(duration, 1, 0.85f, Ease.InQuad)]);

    /// <summary>Drops onto its place: starts large and shrinks quickly to its normal size.</summary>
    public static TweenSequence Land(float duration = 0.16f) =>
        new([Fade(duration / 2, 0, 1)], [Scale(duration, 2.4f, 1, Ease.InCubic)]);

    /// <summary>Slides in from a side, over a distance of its own size.</summary>
    public static TweenSequence SlideIn(Side from, float duration = In) =>
        new([Fade(duration / 2, 0, 1)],
            [new RectTransformTweenTransition(duration) { { "Slide", Direction(from), Vector2.Zero, Ease.OutCubic } }]);
    public static TweenSequence SlideOut(Side to, float duration = Out) =>
        new([Fade(duration, 1, 0)], [new RectTransformTweenTransition(duration) { { "Slide", Direction(to), Ease.InCubic } }]);

    /// <summary>Stays unchanged for this many seconds.</summary>
    public static TweenSequence Stay(float duration) => new([Fade(duration, 1, 1)]);

    /// <summary>For a looping sequence that runs back and forth: grows and shrinks slightly to draw attention.</summary>
    public static TweenSequence Pulse(float duration = 0.6f) => new([Scale(duration, 1, 1.06f, Ease.InOutSine)]);
    /// <summary>For a looping sequence: grows from small to large while it fades out, like a ring on water.</summary>
    public static TweenSequence Wave(float duration = 1.4f) => new([Scale(duration, 0.2f, 2, Ease.OutQuad)], [Fade(duration, 1, 0)]);
    /// <summary>For a looping sequence that runs back and forth: swings around its pivot.</summary>
    public static TweenSequence Sway(float degrees = 4, float duration = 0.8f)
    {
        var side = new Vector3(0, 0, degrees);
        return new([new TransformTweenTransition(duration) { { "Local Rotation", -side, side, Ease.InOutSine } }]);
    }

    static CanvasGroupTweenTransition Fade(float duration, float from, float to) => new(duration) { { "Opacity", from, to } };
    static TransformTweenTransition Scale(float duration, float from, float to, Ease ease) =>
        new(duration) { { "Local Scale", new Vector3(from, from, 1), new Vector3(to, to, 1), ease } };

    static Vector2 Direction(Side side) => side switch
    {
        Side.Left => new(-1, 0),
        Side.Right => new(1, 0),
        Side.Top => new(0, 1),
        _ => new(0, -1),
    };
}
