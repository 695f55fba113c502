using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>
/// Plays the animations of the grid's cells one after the other. The cells' templates need a TweenAnimator that plays when it is enabled,
/// and isn't Enabled at first, so that cells that scroll into view later appear without animation.
/// </summary>
class TweenAnimatorScrollGridHandler : Component
{
    Routine? m_cascade;

    public float InitialDelay { get; init; }
    public float DelayBetweenTweens { get; init; } = 0.75f;
    public bool WaitForPreviousTween { get; init; }

    protected override void OnEnable() => m_cascade = Run(BeginTween);
    protected override void OnDisable() => m_cascade?.Stop();

    /// <summary>Cells that return the same number are animated together.</summary>
    private protected virtual int GroupOf(AScrollGrid grid, int index) => index;

    async Task BeginTween(CancellationToken stop)
    {
        if (Owner.Get<AScrollGrid>() is not { } grid)
        {
            Log.Warning(LogID.UI, Owner, "Tween Animator Scroll Grid Handler does not have a valid Scroll grid or Grouped Scroll Grid");
            return;
        }
        await Loop.Until(() => grid.IsInitialised, stop);
        var groups = Collect(grid);
        await Loop.Delay(InitialDelay, TimeKind.Real, stop);
        foreach (var group in groups)
        {
            var last = Task.CompletedTask;
            foreach (var animator in group) last = PlayToEnd(animator);
            if (WaitForPreviousTween) await last.WaitAsync(stop);
            await Loop.Delay(DelayBetweenTweens, TimeKind.Real, stop);
        }
    }

    /// <summary>Returns the animators of the visible cells, which all wait in their first pose.</summary>
    List<List<TweenAnimator>> Collect(AScrollGrid grid)
    {
        var groups = new List<List<TweenAnimator>>();
        int group = -1;
        for (int i = grid.FirstVisibleObjIndex; i <= grid.LastVisibleObjIndex; i++)
        {
            if (grid.GetVisibleObjectAtIndex(i)?.Owner.Get<TweenAnimator>() is not { } animator) continue;
            animator.Enabled = true;
            animator.ResetState();
            int of = GroupOf(grid, i);
            if (of != group) groups.Add([]);
            group = of;
            groups[^1].Add(animator);
        }
        return groups;
    }

    static async Task PlayToEnd(TweenAnimator animator)
    {
        await animator.PlayAndWait();
        // If a cell was recycled in the meantime, its animation has started again.
        await Loop.Until(() => !animator || animator.ActiveSequence != TweenAnimator.SequenceState.Entry);
        if (animator && animator.Owner.IsActive) animator.Enabled = false;
    }
}
