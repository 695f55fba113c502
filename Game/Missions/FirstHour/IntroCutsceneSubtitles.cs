using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Shows the subtitles of a film.</summary>
sealed class IntroCutsceneSubtitles : Component
{
    readonly IntroCutsceneSubtitlesDatabase m_subtitlesDatabase = IntroCutsceneSubtitlesDatabase.Letter;
    readonly SceneObject m_subtitlesContainer;
    readonly LocaliseSmartText m_subtitleText;
    Film? m_videoPlayer;
    IReadOnlyList<IntroCutsceneSubtitlesDatabase.Subtitle> m_subtitles = [];
    IntroCutsceneSubtitlesDatabase.Subtitle? m_activeSubtitle;
    int m_nextSubtitleIndex;
    bool m_isPlaying, m_isVisible = true;

    IntroCutsceneSubtitles(SceneObject container, LocaliseSmartText text) => (m_subtitlesContainer, m_subtitleText) = (container, text);

    /// <param name="height">The height of the black bar that contains them.</param>
    public static Box Build(float height, out IntroCutsceneSubtitles subtitles)
    {
        var text = Ui.Heading(Words.Of(""), TextSize.Figure, Palette.Cream);
        text.Get<ASmartText>()!.ResizeTextForBestFit = true;
        var line = new Box("Line", Pin.Fill(new Insets(2 * Gap.Margin, Gap.Tight)), active: false)
        {
            new CanvasGroup { TakesPointers = false },
            new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.FadeIn(0.5f) },
            text,
        };
        subtitles = new(line, text.Get<LocaliseSmartText>()!);
        return new("Subtitles", Pin.Along(Side.Bottom, height)) { line, subtitles };
    }

    public void Play(Film film)
    {
        m_videoPlayer = film;
        m_subtitles = [.. m_subtitlesDatabase.Subtitles];
        (m_nextSubtitleIndex, m_isPlaying) = (0, true);
        Refresh(0);
    }

    public void SetSubtitlesVisible(bool isVisible)
    {
        m_isVisible = isVisible;
        if (m_videoPlayer != null) Refresh((float)m_videoPlayer.Time);
    }

    protected override void OnEnable() => LocalisationManager.OnLanguageChangedEvent += OnLanguageChanged;
    protected override void OnDisable() => LocalisationManager.OnLanguageChangedEvent -= OnLanguageChanged;

    protected override void OnUpdate()
    {
        if (!m_isPlaying || !m_isVisible) return;
        float time = (float)m_videoPlayer!.Time;
        bool hasEnded = m_activeSubtitle != null && time >= m_activeSubtitle.EndTime,
            nextHasBegun = m_nextSubtitleIndex < m_subtitles.Count && time >= m_subtitles[m_nextSubtitleIndex].StartTime;
        if (hasEnded || nextHasBegun) Refresh(time);
    }

    void Refresh(float time)
    {
        m_activeSubtitle = m_isPlaying && m_isVisible ? At(time) : null;
        ShowActive();
    }

    /// <summary>When two subtitles overlap, the later one is shown.</summary>
    IntroCutsceneSubtitlesDatabase.Subtitle? At(float time)
    {
        while (m_nextSubtitleIndex < m_subtitles.Count && m_subtitles[m_nextSubtitleIndex].StartTime <= time) m_nextSubtitleIndex++;
        if (m_nextSubtitleIndex == 0) return null;
        var latest = m_subtitles[m_nextSubtitleIndex - 1];
        if (time < latest.EndTime) return latest;
        if (m_nextSubtitleIndex == m_subtitles.Count) m_isPlaying = false;
        return null;
    }

    void OnLanguageChanged() => ShowActive();

    void ShowActive()
    {
        bool isShown = m_activeSubtitle != null && m_activeSubtitle.ShowForLanguage(LocalisationManager.Instance.CurrentLanguage);
        m_subtitlesContainer.Active = false;
        if (!isShown) return;
        m_subtitleText.Key = m_activeSubtitle!.Key;
        m_subtitlesContainer.Active = true;
    }
}
