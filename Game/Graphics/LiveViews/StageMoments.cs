using HorseMotion;
using Quorvik.Core;
using RiderMotion;

/// <summary>Plays actions of the horse on the stage, between which it idles.</summary>
sealed class StageMoments(Animator animator, WaitingHorse waiting) : Component
{
    /// <summary>
    /// Distance that the horse walks in metres, its speed in metres per second, and the distance over which it slows down.
    /// </summary>
    const float Way = 3.2f, Pace = 1.5f, Slows = 0.9f;
    static readonly NameId s_speed = "Speed", s_greet = "Greet";

    /// <summary>
    /// The avatar's position relative to the horse, in metres. The constants after it are times: how long the hand is held out, when the
    /// horse notices it, and how long it needs to eat.
    /// </summary>
    static readonly Vector3 s_before = new(0.1f, 0, 2.08f);
    const float Offers = 2.6f, Notices = 0.5f, Takes = 1;

    Routine? m_moment;
    SceneObject? m_friend;
    Vector3? m_place;

    public void Perform(NameId act) => Begin(async stop =>
    {
        // A horse that has just appeared needs a moment to take its pose.
        await Loop.Delay(0.25f, TimeKind.Real, stop);
        await Act(act, stop);
    });

    /// <param name="treat">The food in the avatar's hand.</param>
    public void TakeGift(SceneObject friend, SceneObject treat) => Begin(async stop =>
    {
        m_friend = friend;
        friend.Active = treat.Active = true;
        float size = Owner.GetBelow<HorseSteps>()!.Frame.Size;
        friend.Transform.Place(Transform.Position + Vector3.Transform(s_before * size, Transform.Rotation),
            Transform.Rotation * Angles.Yaw(180));
        var hands = friend.Get<AvatarGestures>()!;
        var nose = WaitingHorse.NoseOf(animator);
        hands.Stroked = () => InReach(friend.Transform, nose());
        hands.Play(Gesture.Offer, Offers);
        await Loop.Delay(Notices, TimeKind.Real, stop);
        animator.Fire("TakeGift");
        await Loop.Delay(Takes, TimeKind.Real, stop);
        treat.Active = false;
        await Loop.Until(() => animator.Now("Body").State == "Move", stop);
    });

    public void ComeIn() => Begin(async stop =>
    {
        var place = m_place ??= Transform.LocalPosition;
        var ahead = Vector3.Transform(Vector3.UnitZ, Transform.LocalRotation);
        for (float left = Way; left > 0.01f;)
        {
            float speed = Pace * Math.Clamp(left / Slows, 0.25f, 1);
            animator.SetValue(s_speed, speed);
            Transform.LocalPosition = place - ahead * left;
            await Loop.NextFrame(stop);
            left -= speed * Clock.RealDelta;
        }
        ResetFigure();
        animator.Fire(s_greet);
        await Loop.Delay(3, TimeKind.Real, stop);
    });

    /// <summary>Keeps the hand low and close, where the horse comes to it. The person would otherwise bend down to reach a high nose.</summary>
    static Vector3 InReach(Transform person, Vector3 nose)
    {
        const float highest = 1.2f, farthest = 0.6f;
        var place = Vector3.Transform(nose, person.ToLocal);
        return Vector3.Transform(new(place.X, MathF.Min(place.Y, highest), MathF.Min(place.Z, farthest)), person.ToWorld);
    }

    protected override void OnDisable()
    {
        m_moment?.Stop();
        ResetFigure();
        waiting.Enabled = true;
    }

    async Task Act(NameId act, CancellationToken stop)
    {
        animator.Fire(act);
        // The action begins with the next update of the animation.
        await Loop.Delay(0.2f, TimeKind.Real, stop);
        await Loop.Until(() => animator.Now("Body").State == "Move", stop);
    }

    void Begin(Func<CancellationToken, Task> moment)
    {
        m_moment?.Stop();
        ResetFigure();
        waiting.Enabled = false;
        m_moment = Run(async stop =>
        {
            await moment(stop);
            waiting.Enabled = true;
        });
    }

    void ResetFigure()
    {
        m_friend?.Active = false;
        animator.SetValue(s_speed, 0);
        if (m_place is { } place) Transform.LocalPosition = place;
    }
}
