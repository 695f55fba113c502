namespace Quorvik.UI;

/// <summary>A row whose children keep their sizes, unless it controls them, and slide to new places.</summary>
public sealed class AnimatedHorizontalLayoutGroup : Row
{
    readonly LayoutMoves m_moves;

    public AnimatedHorizontalLayoutGroup() => (m_moves, Controls) = (new(this), Axis.None);

    public float AnimationDuration { get => m_moves.Duration; init => m_moves.Duration = value; }
    public Ease AnimationEase { get => m_moves.Ease; init => m_moves.Ease = value; }
    public bool UseUnscaledTime { get => m_moves.UseUnscaledTime; init => m_moves.UseUnscaledTime = value; }

    protected override void Place(RectTransform child, Axis axis, float from, float size) => m_moves.AnimateChild(child, axis, from, size);

    protected override void OnDisable()
    {
        m_moves.Stop();
        base.OnDisable();
    }
}
