using Quorvik.UI;

/// <summary>Shows a countdown before a race; it pauses with the game.</summary>
sealed class CourseCountdown : Component
{
    const float GoSeconds = 0.9f;
    /// <summary>Below the horse, because the banner of the start is above it, and above the key hints.</summary>
    const float Bottom = 110;

    float m_left = float.MinValue;
    int m_shown;

    public required LocaliseSmartText Text { get; init; }
    public required TweenAnimator Pop { get; init; }
    /// <summary>Active while a number or the word for the start is shown.</summary>
    public SceneObject Figure => Pop.Owner;

    public static Box Build(out CourseCountdown countdown)
    {
        var text = Ui.Heading(Words.Of("race.countdown", 3), 84, Palette.Cream);
        var figure = new Box("Figure", Pin.At(Align.Bottom, 0, 110, 0, Bottom), active: false)
        {
            // The word for the start is much longer in some languages.
            Skin.Surface("plate"), new LayoutElement { Min = new(220, -1) }, new SizeFitter { Fits = Axis.Width },
            new TweenAnimator
            {
                AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Moves.PopIn(Pace.PanelIn),
            }.As(out var pop),
            new Row { Padding = new(Gap.Wide, 0), Alignment = Align.Centre }, text,
        };
        return new("Countdown") { new CourseCountdown { Text = text.Get<LocaliseSmartText>()!, Pop = pop }.As(out countdown), figure };
    }

    public void Begin(float seconds)
    {
        (m_left, m_shown) = (seconds, int.MaxValue);
        OnUpdate();
    }

    public void Stop()
    {
        m_left = float.MinValue;
        Figure.Active = false;
    }

    protected override void OnUpdate()
    {
        if (m_left == float.MinValue) return;
        int figure = (int)MathF.Ceiling(m_left);
        if (figure != m_shown) Show(figure);
        m_left -= Clock.Delta;
        if (m_left < -GoSeconds) Stop();
    }

    void Show(int figure)
    {
        m_shown = figure;
        if (figure < 0) return;
        Figure.Active = true;
        Text.SetText(figure > 0 ? Words.Of("race.countdown", figure) : Words.Of("race.go"));
        Pop.Play();
        Audio.Once(GameSounds.Find(figure > 0 ? GameSounds.Countdown : GameSounds.CountdownGo));
    }
}
