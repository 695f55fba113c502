using Quorvik.UI;

/// <summary>Shows a message when a flag was taken, or when there was none left.</summary>
sealed class FlagChaseFlagContainerUI : Component
{
    const float Seconds = 1.8f;

    FlagCheckpoint? m_targetCheckpoint, m_finalCheckpoint;
    FlagChaseRaceAgentPlayer? m_player;
    Routine? m_routine;

    public required SceneObject CollectedBanner { get; init; }
    public required SceneObject EliminatedBanner { get; init; }

    public static Box Build(out FlagChaseFlagContainerUI banners)
    {
        var (taken, none) = (Banner("Taken", "good", "flags.hud.taken"), Banner("None left", "bad", "flags.hud.none_left"));
        banners = new() { CollectedBanner = taken, EliminatedBanner = none };
        return new("Banners", Pin.At(Align.Centre, 0, 0, 0, 130)) { new SizeFitter(), new Column(), banners, taken, none };
    }

    public void Setup(FlagChaseToyManager run)
    {
        Unsubscribe();
        (m_player, m_finalCheckpoint) = (run.PlayerRaceAgent, run.CurrentRaceCourse?.FinalFlag);
        CollectedBanner.Active = EliminatedBanner.Active = false;
        Listen();
    }

    public void ShowBanner() => Flash(CollectedBanner);

    protected override void OnDestroy() => Unsubscribe();

    void Listen()
    {
        m_targetCheckpoint = m_player?.TargetCheckpoint;
        if (m_targetCheckpoint == null) return;
        m_targetCheckpoint.OnPlayerObtainedFlag += OnObtained;
        m_targetCheckpoint.OnPlayerEliminated += OnEliminated;
    }

    void Unsubscribe()
    {
        if (m_targetCheckpoint == null) return;
        m_targetCheckpoint.OnPlayerObtainedFlag -= OnObtained;
        m_targetCheckpoint.OnPlayerEliminated -= OnEliminated;
        m_targetCheckpoint = null;
    }

    void OnObtained()
    {
        bool wasFinal = m_targetCheckpoint == m_finalCheckpoint;
        Unsubscribe();
        if (wasFinal) return;
        if (HxTutorialManager.Instance.IsTutorialCompleted(FlagChaseManager.FTUE_RACE_ONE_ID)) ShowBanner();
        Listen();
    }

    void OnEliminated()
    {
        if (m_targetCheckpoint != m_finalCheckpoint) Flash(EliminatedBanner);
        Unsubscribe();
    }

    void Flash(SceneObject banner)
    {
        m_routine?.Stop();
        CollectedBanner.Active = EliminatedBanner.Active = false;
        m_routine = Run(stop => RaceHud.ShowFor(banner, Seconds, TimeKind.Game, stop));
    }

    static Box Banner(string name, string colour, string text) => new(name, active: false)
    {
        Skin.Surface("bar", colour), new Row { Padding = new(Gap.Roomy, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
        new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn() },
        new Box("Icon", Pin.At(Align.Centre, 44, 44)) { Skin.Picture(Skin.LineIcon("flag"), Palette.Cream) },
        Ui.Heading(Words.Of(text), TextSize.Title, Palette.Cream),
    };
}
