namespace Quorvik.UI;

/// <summary>Lets the children of a layout group slide from where they were seen to where the group has just put them.</summary>
sealed class LayoutMoves
{
    const float Epsilon = 0.01f;

    readonly Dictionary<RectTransform, LayoutState> m_targetStates = [];

    readonly record struct LayoutState(Vector2 TargetPos, Vector2 Shown, Tween? Move);

    /// <summary>After each layout. Who is new stands in its place at once.</summary>
    public void AnimateChildren(IReadOnlyList<RectTransform> children, float duration, Ease ease, bool useUnscaledTime)
    {
        for (int i = 0; i < children.Count; i++)
        {
            var (child, target) = (children[i], children[i].AnchoredPosition);
            if (!m_targetStates.TryGetValue(child, out var state)) m_targetStates[child] = new(target, target, null);
            // The group has not touched it since it last moved.
            else if (state.Move is { IsRunning: true } && target == state.Shown) continue;
            else if (Vector2.DistanceSquared(target, state.TargetPos) > Epsilon)
            {
                state.Move?.Stop();
                m_targetStates[child] = new(target, state.Shown, Slide(child, state.Shown, target, duration)
                    .With(ease).On(useUnscaledTime ? TimeKind.Real : TimeKind.Game).OwnedBy(child));
            }
            // A pass that changes nothing must not end a move.
            else if (state.Move is { IsRunning: true }) child.AnchoredPosition = state.Shown;
        }
        foreach (var (child, state) in m_targetStates)
        {
            if (child && children.Contains(child)) continue;
            state.Move?.Stop();
            m_targetStates.Remove(child);
            // Who is only switched off comes back to where he was going.
            if (child && !child.Owner.Active) child.AnchoredPosition = state.TargetPos;
        }
    }

    public void Stop()
    {
        foreach (var state in m_targetStates.Values) state.Move?.Stop();
        m_targetStates.Clear();
    }

    Tween Slide(RectTransform child, Vector2 from, Vector2 to, float duration)
    {
        child.AnchoredPosition = from;
        return Tween.Run(duration, share =>
        {
            child.AnchoredPosition = Vector2.Lerp(from, to, share);
            m_targetStates[child] = m_targetStates[child] with { Shown = child.AnchoredPosition };
        });
    }
}
