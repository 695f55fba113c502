using Quorvik.UI;

/// <summary>A horse in front of its stable: greets the player, and then plays idle animations that fit its temperament.</summary>
sealed class HorseAtHome : Component, IInformationView<HorseModel>
{
    const float SecondsUntilGreeting = 0.8f;

    static readonly MinMax s_pause = new(3, 7);
    static readonly Dictionary<string, NameId> s_habits = new()
    {
        ["agreeable"] = "Doze", ["confident"] = "Arch", ["curious"] = "Nose", ["energetic"] = "Paw", ["social"] = "Call",
    };

    HorseModel? m_horse;
    Routine? m_day;

    public required Animator Animator { get; init; }

    public void Show(HorseModel horse)
    {
        if (horse == m_horse) return;
        m_horse = horse;
        Begin();
    }

    /// <summary>The horse nickers and nods if it was clicked.</summary>
    public bool GreetsAt(Ray click)
    {
        if (!ClickedHorse.IsHit(click, Animator)) return false;
        ClickedHorse.Greet(Animator);
        return true;
    }

    protected override void OnEnable() => Begin();
    protected override void OnDisable() => m_day?.Stop();

    void Begin()
    {
        m_day?.Stop();
        if (IsOn && m_horse != null) m_day = Run(PlayHabits);
    }

    async Task PlayHabits(CancellationToken stop)
    {
        await Loop.Delay(SecondsUntilGreeting, TimeKind.Real, stop);
        Animator.Fire("Greet");
        var own = s_habits.GetValueOrDefault(m_horse!.PrimaryAttribute, "Look");
        NameId[] habits = [own, "Look", own, "Shake"];
        for (int i = 0; ; i = (i + 1) % habits.Length)
        {
            // Waits until the current animation is finished.
            await Loop.Delay(s_pause.Any(), TimeKind.Real, stop);
            await Loop.Until(() => Animator.Now("Body").State == "Move", stop);
            Animator.Fire(habits[i]);
        }
    }
}
