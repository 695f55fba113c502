namespace Quorvik.UI;

/// <summary>A row whose children keep their sizes, unless it controls them, and slide to new places.</summary>
public sealed class AnimatedHorizontalLayoutGroup : Row, ILayoutDone
{
    readonly LayoutMoves m_moves = new();

    public AnimatedHorizontalLayoutGroup() => Controls = Axis.None;

    public float AnimationDuration { get; init; } = 0.3f;
    public Ease AnimationEase { get; init; } = Ease.OutQuad;
    public bool UseUnscaledTime { get; init; } = true;

    void ILayoutDone.OnLayoutDone() => m_moves.AnimateChildren(Children, AnimationDuration, AnimationEase, UseUnscaledTime);

    protected override void OnDisable()
    {
        m_moves.Stop();
        base.OnDisable();
    }
}
