using HorseMotion;
using RiderMotion;

/// <summary>Plays actions of the horse on the stage, between which it idles.</summary>
sealed class StageMoments(Animator animator, WaitingHorse waiting) : Component
{
    const float WalkMetres = 3.2f, BrakingMetres = 0.9f;
    const float MetresPerSecond = 1.5f;
    static readonly NameId s_speed = "Speed", s_greet = "Greet";

    /// <summary>The avatar's position relative to the horse, in metres.</summary>
    static readonly Vector3 s_before = new(0.1f, 0, 2.08f);
    const float SecondsOfFeeding = 4.4f;
    /// <summary>For how many seconds the player sees the gift before the horse reaches for it.</summary>
    const float SecondsBeforeGift = 1.2f;

    Routine? m_moment;
    SceneObject? m_avatar;
    Vector3? m_place;

    public void Perform(NameId act) => Begin(async stop =>
    {
        // A horse that has just appeared needs a moment to take its pose.
        await Loop.Delay(0.25f, TimeKind.Real, stop);
        await Act(act, stop);
    });

    /// <summary>The horse eats a gift from the avatar's hand, or sniffs at it if it isn't food.</summary>
    public void TakeGift(SceneObject avatar, SceneObject gift, bool isFood) => Begin(async stop =>
    {
        m_avatar = avatar;
        avatar.Active = true;
        float size = Owner.GetBelow<HorseSteps>()!.Frame.Size;
        avatar.Transform.Place(Transform.Position + Vector3.Transform(s_before * size, Transform.Rotation),
            Transform.Rotation * Angles.Yaw(180));
        var hands = avatar.Get<AvatarGestures>()!;
        var nose = WaitingHorse.NoseOf(animator);
        hands.Stroked = () => InReach(avatar.Transform, nose(), isFood ? 0.16f : 0.25f);
        hands.Play(Gesture.Offer, isFood ? SecondsOfFeeding : SecondsBeforeGift + Acts.SniffGift.Length);
        await Loop.Delay(SecondsBeforeGift, TimeKind.Real, stop);
        animator.Fire(isFood ? "EatGift" : "SniffGift");
        if (isFood) await Eat(gift, stop);
        else await Loop.Delay(1, TimeKind.Real, stop);
        await Loop.Until(() => animator.Now("Body").State == "Move", stop);
    });

    public void ComeIn() => Begin(async stop =>
    {
        var place = m_place ??= Transform.LocalPosition;
        var ahead = Vector3.Transform(Vector3.UnitZ, Transform.LocalRotation);
        for (float left = WalkMetres; left > 0.01f;)
        {
            float speed = MetresPerSecond * Math.Clamp(left / BrakingMetres, 0.25f, 1);
            animator.SetValue(s_speed, speed);
            Transform.LocalPosition = place - ahead * left;
            await Loop.NextFrame(stop);
            left -= speed * Clock.RealDelta;
        }
        ResetFigure();
        animator.Fire(s_greet);
        await Loop.Delay(3, TimeKind.Real, stop);
    });

    /// <summary>Makes the food smaller with every bite, until it is gone.</summary>
    static async Task Eat(SceneObject food, CancellationToken stop)
    {
        float size = food.Transform.LocalScale.X, passed = 0;
        for (int i = 0; i < Acts.Bites.Length; i++)
        {
            await Loop.Delay(Acts.Bites[i] - passed, TimeKind.Real, stop);
            passed = Acts.Bites[i];
            food.Transform.LocalScale = new(size * (1 - (i + 1f) / Acts.Bites.Length * 0.7f));
        }
        food.Active = false;
    }

    /// <summary>
    /// Keeps the hand this far below the nose, so that the gift is at the lips, and low and close, where the horse comes to it. The person
    /// would otherwise lean far forward.
    /// </summary>
    static Vector3 InReach(Transform person, Vector3 nose, float below)
    {
        const float highest = 1.16f, farthest = 0.6f;
        var place = Vector3.Transform(nose, person.ToLocal);
        return Vector3.Transform(new(place.X, MathF.Min(place.Y - below, highest), MathF.Min(place.Z, farthest)), person.ToWorld);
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
        m_avatar?.Active = false;
        animator.SetValue(s_speed, 0);
        if (m_place is { } place) Transform.LocalPosition = place;
    }
}
