using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Plays several animators one after the other.</summary>
sealed class TweenAnimatorSequenceHandler(params TweenAnimator?[] tweens) : Component
{
    Routine? m_cascade;

    public float InitialDelay { get; init; } = 0.25f;
    public float DelayBetweenTweens { get; init; } = 0.75f;
    public bool PlayWhenEnabled { get; init; } = true;
    public bool WaitForPreviousTween { get; init; }
    public Action? OnTweenStart { get; init; }

    /// <summary>Plays the sequence. Ends early if the component is disabled.</summary>
    public Task BeginTweenSequence()
    {
        m_cascade?.Stop();
        m_cascade = Run(Cascade);
        return m_cascade.Wait();
    }

    protected override void OnEnable()
    {
        if (PlayWhenEnabled) BeginTweenSequence().Forget();
    }

    protected override void OnDisable() => m_cascade?.Stop();

    async Task Cascade(CancellationToken stop)
    {
        await Loop.Delay(InitialDelay, TimeKind.Real, stop);
        foreach (var tween in tweens)
        {
            if (!tween)
            {
                Log.Warning(LogID.UI, Owner, "Tween Animator Sequencer ({0}) contains a null object.", Owner.Name);
                continue;
            }
            OnTweenStart?.Invoke();
            if (WaitForPreviousTween) await tween.PlayAndWait().WaitAsync(stop);
            else tween.Play();
            await Loop.Delay(DelayBetweenTweens, TimeKind.Real, stop);
        }
    }
}
