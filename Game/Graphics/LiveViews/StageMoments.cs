using Quorvik.Core;

/// <summary>Lets the horse on the stage do something for the player, in place of passing the time.</summary>
sealed class StageMoments(Animator animator, WaitingHorse waiting) : Component
{
    /// <summary>Metres that she walks, metres a second, and metres on which she slows down.</summary>
    const float Way = 3.2f, Pace = 1.5f, Slows = 0.9f;
    static readonly NameId s_speed = "Speed", s_greet = "Greet";

    Routine? m_moment;
    Vector3? m_place;

    public void Perform(NameId act) => Begin(async stop =>
    {
        // Just shown, she still finds her feet.
        await Loop.Delay(0.25f, TimeKind.Real, stop);
        animator.Fire(act);
        await Loop.Until(() => animator.Now("Body").State == "Move", stop);
    });

    public void ComeIn() => Begin(async stop =>
    {
        var place = m_place ??= Transform.LocalPosition;
        var ahead = Vector3.Transform(Vector3.UnitZ, Transform.LocalRotation);
        for (float left = Way; left > 0.01f;)
        {
            float speed = Pace * Math.Clamp(left / Slows, 0.25f, 1);
            animator.Put(s_speed, speed);
            Transform.LocalPosition = place - ahead * left;
            await Loop.NextFrame(stop);
            left -= speed * Clock.RealDelta;
        }
        Stand();
        animator.Fire(s_greet);
        await Loop.Delay(3, TimeKind.Real, stop);
    });

    protected override void OnDisable()
    {
        m_moment?.Stop();
        Stand();
        waiting.Enabled = true;
    }

    void Begin(Func<CancellationToken, Task> moment)
    {
        m_moment?.Stop();
        Stand();
        waiting.Enabled = false;
        m_moment = Run(async stop =>
        {
            await moment(stop);
            waiting.Enabled = true;
        });
    }

    void Stand()
    {
        animator.Put(s_speed, 0);
        if (m_place is { } place) Transform.LocalPosition = place;
    }
}
