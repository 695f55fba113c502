namespace Quorvik.Windows;

/// <summary>Switches an object on while the window comes.</summary>
public sealed class ObjectToggleTransitionEnter(SceneObject target) : WindowTransitionEnter
{
    readonly ObjectToggle m_toggle = new(target, on: true);

    public float Duration { get; init; } = 0.25f;
    /// <summary>Otherwise when the time is over.</summary>
    public bool ToggleOnStart { get; init; } = true;

    public override bool IsAnimating => m_toggle.IsRunning;
    public override void Execute() => m_toggle.Run(this, Duration, ToggleOnStart);
    public override void Skip() => target.Active = true;
    public override void Init() { }
    public override void KillAnimation() => m_toggle.Stop();
}

/// <summary>Switches an object off while the window goes.</summary>
public sealed class ObjectToggleTransitionExit(SceneObject target) : WindowTransitionExit
{
    readonly ObjectToggle m_toggle = new(target, on: false);

    public float Duration { get; init; } = 0.25f;
    /// <summary>Otherwise when the time is over.</summary>
    public bool ToggleOnStart { get; init; } = true;

    public override bool IsAnimating => m_toggle.IsRunning;
    public override void Execute() => m_toggle.Run(this, Duration, ToggleOnStart);
    public override void KillAnimation() => m_toggle.Stop();
}

/// <summary>Switches an object now or after a time; it lasts as long in both cases.</summary>
sealed class ObjectToggle(SceneObject target, bool on)
{
    double m_endTime;
    Routine? m_waiting;

    public bool IsRunning => m_endTime > Clock.Now;

    public void Run(Component owner, float duration, bool atStart)
    {
        Stop();
        m_endTime = Clock.Now + duration;
        if (atStart) target.Active = on;
        else m_waiting = owner.Run(async stop =>
        {
            await Loop.Until(() => !IsRunning, stop);
            target.Active = on;
        });
    }

    public void Stop() => m_waiting?.Stop();
}
