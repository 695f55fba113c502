namespace Quorvik.UI;

/// <summary>The sequences that most things enter and leave with: `new TweenAnimator { EntrySequence = Moves.PopIn() }`.</summary>
public static class Moves
{
    const float In = 0.24f, Out = 0.14f;

    public static TweenSequence FadeIn(float duration = In) => new([Fade(duration, 0, 1)]);
    public static TweenSequence FadeOut(float duration = Out) => new([Fade(duration, 1, 0)]);

    public static TweenSequence PopIn(float duration = In) =>
        new([Fade(duration / 2, 0, 1)], [Scale(duration, 0.8f, 1, Ease.OutBack)]);
    public static TweenSequence PopOut(float duration = Out) =>
        new([Fade(duration, 1, 0)], [Scale(duration, 1, 0.85f, Ease.InQuad)]);

    /// <summary>Comes down on its place from above, hard.</summary>
    public static TweenSequence Land(float duration = 0.16f) =>
        new([Fade(duration / 2, 0, 1)], [Scale(duration, 2.4f, 1, Ease.InCubic)]);

    /// <summary>Comes from a side, by its own size.</summary>
    public static TweenSequence SlideIn(Side from, float duration = In) =>
        new([Fade(duration / 2, 0, 1)],
            [new RectTransformTweenTransition(duration) { { "Slide", Way(from), Vector2.Zero, Ease.OutCubic } }]);
    public static TweenSequence SlideOut(Side to, float duration = Out) =>
        new([Fade(duration, 1, 0)], [new RectTransformTweenTransition(duration) { { "Slide", Way(to), Ease.InCubic } }]);

    /// <summary>Nothing moves for so many seconds.</summary>
    public static TweenSequence Stay(float duration) => new([Fade(duration, 1, 1)]);

    /// <summary>For a loop that goes back and forth: asks to be looked at.</summary>
    public static TweenSequence Pulse(float duration = 0.6f) => new([Scale(duration, 1, 1.06f, Ease.InOutSine)]);
    /// <summary>For a loop: grows out of nothing and fades, as a ring on water does.</summary>
    public static TweenSequence Wave(float duration = 1.4f) => new([Scale(duration, 0.2f, 2, Ease.OutQuad)], [Fade(duration, 1, 0)]);
    /// <summary>For a loop that goes back and forth: swings around its pivot.</summary>
    public static TweenSequence Sway(float degrees = 4, float duration = 0.8f)
    {
        var side = new Vector3(0, 0, degrees);
        return new([new TransformTweenTransition(duration) { { "Local Rotation", -side, side, Ease.InOutSine } }]);
    }

    static CanvasGroupTweenTransition Fade(float duration, float from, float to) => new(duration) { { "Opacity", from, to } };
    static TransformTweenTransition Scale(float duration, float from, float to, Ease ease) =>
        new(duration) { { "Local Scale", new Vector3(from, from, 1), new Vector3(to, to, 1), ease } };

    static Vector2 Way(Side side) => side switch
    {
        Side.Left => new(-1, 0),
        Side.Right => new(1, 0),
        Side.Top => new(0, 1),
        _ => new(0, -1),
    };
}
