using Quorvik.Core.Logging;

/// <summary>Shows a score as five stars in steps of a fifth. A score above five stars fills them a second time in another colour.</summary>
sealed class StarGroupUI : Component
{
    public const int Count = 5;

    readonly StarUI[] m_stars = new StarUI[Count];
    Routine? m_animationRoutine;

    StarGroupUI() { }

    /// <summary>In seconds.</summary>
    public float DelayBeforeStart { get; set; } = 0.5f;
    public float AnimationDelayBetweenIncrements { get; set; } = 0.1f;
    public float AnimationDelayBetweenStars { get; set; } = 0.6f;
    /// <summary>Called when the animation has ended.</summary>
    public Action? OnAnimationFinished { get; set; }

    public static Box Build(out StarGroupUI stars, float size = 72)
    {
        stars = new();
        var row = new Box("Stars") { new Row { Spacing = size / 8, Alignment = Align.Centre }, stars };
        for (int i = 0; i < Count; i++) row.Add(StarUI.Build(size, out stars.m_stars[i]));
        return row;
    }

    /// <summary>Shows a score. The optional goal marks the stars that a challenge asks for.</summary>
    public void Show(int starIncrements, bool animate, int starGoal = 0)
    {
        if (starGoal > 0) ShowChallengeStars(starGoal);
        InstantDisplayStars(animate ? 0 : starIncrements);
        if (animate) m_animationRoutine = Run(stop => Animate(starIncrements, stop));
    }

    public void InstantDisplayStars(int increments)
    {
        m_animationRoutine?.Stop();
        foreach (bool normal in (ReadOnlySpan<bool>)[true, false])
            foreach (var star in m_stars)
            {
                int part = Math.Clamp(increments, 0, StarUI.MAX_INCREMENTS);
                star.SetFill(normal, part);
                increments -= part;
            }
    }

    public void ShowChallengeStars(int starGoal)
    {
        for (int i = 0; i < Count; i++) m_stars[i].ShowChallengeStar(gold: i < starGoal, pink: i + Count < starGoal);
    }

    async Task Animate(int increments, CancellationToken stop)
    {
        await Loop.Delay(DelayBeforeStart, TimeKind.Real, stop);
        Log.Info(LogID.UI, "Animating stars increments: {0} increments, {1} stars", increments, increments / StarUI.MAX_INCREMENTS);
        for (int i = 0; i < 2 * Count && increments > 0; i++, increments -= StarUI.MAX_INCREMENTS)
        {
            var (star, normal) = (m_stars[i % Count], i < Count);
            if (increments < StarUI.MAX_INCREMENTS) star.StartAnimation(normal, increments, AnimationDelayBetweenIncrements);
            else
            {
                UiSounds.Play($"{UiSounds.Star}{i}");
                star.SetFill(normal, StarUI.MAX_INCREMENTS);
            }
            await Loop.Delay(AnimationDelayBetweenStars, TimeKind.Real, stop);
        }
        OnAnimationFinished?.Invoke();
    }
}
