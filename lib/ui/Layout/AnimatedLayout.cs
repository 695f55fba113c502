namespace Quorvik.UI;

/// <summary>Lets the children of the row, column, grid or flow beside it slide to their new places instead of jumping there.</summary>
public sealed class AnimatedLayout : CanvasPart, ILayoutDone
{
    const float Epsilon = 0.01f;

    readonly Dictionary<RectTransform, (Vector2 Target, Vector2 Shown, Tween? Move)> m_targetStates = [];

    public float AnimationDuration { get; init; } = 0.3f;
    public Ease AnimationEase { get; init; } = Ease.OutQuad;
    public bool UseUnscaledTime { get; init; } = true;

    void ILayoutDone.OnLayoutDone()
    {
        for (int i = 0; i < Transform.Count; i++)
            if (Transform[i] is RectTransform { Owner.Active: true } child) Follow(child);
        foreach (var child in m_targetStates.Keys)
            if (!child || child.Parent != Transform) m_targetStates.Remove(child);
    }

    protected override void OnDisable()
    {
        foreach (var state in m_targetStates.Values) state.Move?.Stop();
        m_targetStates.Clear();
    }

    /// <summary>The layout has just put it where it belongs.</summary>
    void Follow(RectTransform child)
    {
        var target = child.AnchoredPosition;
        if (!m_targetStates.TryGetValue(child, out var state)) m_targetStates[child] = (target, target, null);
        else if (Vector2.DistanceSquared(target, state.Target) > Epsilon) Slide(child, state.Shown, target, state.Move);
        // A pass that changes nothing must not end a move.
        else if (state.Move is { IsRunning: true }) child.AnchoredPosition = state.Shown;
    }

    void Slide(RectTransform child, Vector2 from, Vector2 to, Tween? before)
    {
        before?.Stop();
        child.AnchoredPosition = from;
        var move = Tween.Run(AnimationDuration, share => Show(child, Vector2.Lerp(from, to, share)))
            .With(AnimationEase).On(UseUnscaledTime ? TimeKind.Real : TimeKind.Game).OwnedBy(child);
        m_targetStates[child] = (to, from, move);
    }

    void Show(RectTransform child, Vector2 place)
    {
        child.AnchoredPosition = place;
        m_targetStates[child] = m_targetStates[child] with { Shown = place };
    }
}
