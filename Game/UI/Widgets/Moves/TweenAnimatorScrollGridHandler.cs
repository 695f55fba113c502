using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>
/// Lets the cells of the grid beside it come in one after the other. Their templates have a TweenAnimator that is not Enabled, so that
/// those which scroll into view later are simply there, and plays when enabled.
/// </summary>
class TweenAnimatorScrollGridHandler : Component
{
    Routine? m_cascade;

    public float InitialDelay { get; init; }
    public float DelayBetweenTweens { get; init; } = 0.75f;
    public bool WaitForPreviousTween { get; init; }

    protected override void OnEnable() => m_cascade = Run(BeginTween);
    protected override void OnDisable() => m_cascade?.Stop();

    /// <summary>Cells of the same group come in together.</summary>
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

    /// <summary>Only what can be seen now; all of it waits in its first pose.</summary>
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
        // A cell that was taken away and given back meanwhile has begun again.
        await Loop.Until(() => !animator || animator.ActiveSequence != TweenAnimator.SequenceState.Entry);
        if (animator && animator.Owner.IsActive) animator.Enabled = false;
    }
}
