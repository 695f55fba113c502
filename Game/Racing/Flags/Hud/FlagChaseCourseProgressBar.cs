/// <summary>Shows the whole course on a bar; used in the pause menu.</summary>
sealed class FlagChaseCourseProgressBar : Component
{
    readonly List<AFlagChaseIndicatorUI> m_activeIndicators = [];
    FlagChaseCourse? m_currentCourse;

    public required RectTransform Bar { get; init; }

    public static Box Build(float wide, out FlagChaseCourseProgressBar bar)
    {
        const float high = 14;
        var strip = new Box("Strip", Pin.At(Align.Centre, wide, high, 0, 14)) { Skin.Surface("bar", "lake") };
        strip.Add(bar = new() { Bar = (RectTransform)strip.Transform });
        return new("Whole way") { new LayoutElement { Min = new(wide + 60, 100), Flexible = Vector2.Zero }, strip };
    }

    public void Initialize(FlagChaseCourse course, FlagChaseRaceAgentPlayer? player)
    {
        Clear();
        m_currentCourse = course;
        foreach (var checkpoint in course.FlagCheckpoints)
        {
            var post = FlagChaseIndicatorCheckpointUI.Build(Bar, checkpoint);
            Add(post);
            post.Setup(course, player);
        }
        foreach (var rival in FlagChaseAIManager.Instance?.RaceAgents ?? []) Add(FlagChaseIndicatorRiderUI.Build(Bar, rival));
        if (player != null) Add(FlagChaseIndicatorRiderUI.Build(Bar, player));
        UpdateUI();
    }

    /// <summary>Releases the riders of the previous race.</summary>
    public void Clear()
    {
        foreach (var marker in m_activeIndicators) marker.Owner.Destroy();
        m_activeIndicators.Clear();
        m_currentCourse = null;
    }

    public void UpdateUI()
    {
        foreach (var marker in m_activeIndicators) marker.UpdateUI(m_currentCourse!);
    }

    void Add(AFlagChaseIndicatorUI marker)
    {
        Owner.Add(marker.Owner);
        m_activeIndicators.Add(marker);
    }
}
