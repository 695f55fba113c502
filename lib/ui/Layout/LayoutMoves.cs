namespace Quorvik.UI;

/// <summary>Moves the children of a layout group smoothly to their target positions.</summary>
sealed class LayoutMoves(LayoutGroup group)
{
    const float Epsilon = 0.0001f;

    readonly Dictionary<(RectTransform Child, Axis), LayoutState> m_targetStates = [];

    public float Duration { get; set; } = 0.3f;
    public Ease Ease { get; set; } = Ease.OutQuad;
    public bool UseUnscaledTime { get; set; } = true;

    sealed class LayoutState
    {
        public float TargetPos, TargetSize, Shown;
        public Tween? Move;
    }

    /// <summary>Sets the size at once and animates the position.</summary>
    public void AnimateChild(RectTransform child, Axis axis, float pos, float size)
    {
        if (!m_targetStates.TryGetValue((child, axis), out var state)) m_targetStates[(child, axis)] = state = Begin(child, axis);
        bool stays = MathF.Abs(state.TargetPos - pos) <= Epsilon && MathF.Abs(state.TargetSize - size) <= Epsilon;
        if (!stays)
        {
            (state.TargetPos, state.TargetSize) = (pos, size);
            state.Move?.Stop();
            state.Move = MathF.Abs(state.Shown - pos) > Epsilon ? Slide(state, child) : null;
        }
        child.Inset(axis == Axis.Width ? Side.Left : Side.Top, state.Shown, size);
    }

    /// <summary>Stops all movements. The next layout starts from the current positions.</summary>
    public void Stop()
    {
        foreach (var state in m_targetStates.Values) state.Move?.Stop();
        m_targetStates.Clear();
    }

    LayoutState Begin(RectTransform child, Axis axis)
    {
        foreach (var key in m_targetStates.Keys)
            if (!key.Child) m_targetStates.Remove(key);
        return new() { Shown = Seen(child, axis), TargetPos = float.NaN };
    }

    Tween Slide(LayoutState state, RectTransform child)
    {
        float from = state.Shown;
        return Tween.Run(Duration, share =>
        {
            state.Shown = float.Lerp(from, state.TargetPos, share);
            Layout.Mark(group.Transform);
        }).With(Ease).On(UseUnscaledTime ? TimeKind.Real : TimeKind.Game).OwnedBy(child);
    }

    /// <summary>The distance from the left or top of the group to the child's last position.</summary>
    float Seen(RectTransform child, Axis axis)
    {
        var (room, place) = (group.Transform.Rect, child.Rect);
        return axis == Axis.Width ? child.LocalPosition.X + place.X - room.X : room.Max.Y - child.LocalPosition.Y - place.Max.Y;
    }
}
