using Quorvik.UI;

/// <summary>A frame around a photo target that a task asks for. Turns green and pulses once the picture would count.</summary>
sealed class AFFrameUI : Component
{
    const float SignSize = 40;
    static readonly Listeners<Action<bool>> s_satisfied = new();

    readonly Graphic m_reticleUI = new CornerFrame { Line = 6, TakesPointers = false };
    readonly Colour m_invalidColor = Colour.White, m_validColor = Colour.Hex(0xA4F075);
    readonly Box m_storyIcon = Sign(MissionLook.Story), m_dailyMissionIcon = Sign(MissionLook.Daily);
    readonly TweenAnimator m_tweenAnimator = new()
    {
        AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, AfterEntrySequence = Moves.Pulse(), Looping = true, LoopType = LoopKind.Yoyo,
    };
    bool m_satisfiedState, m_animationStarted;

    public static event Action<bool>? OnPhotoSatisfiedStateChanged { add => s_satisfied.Add(value); remove => s_satisfied.Remove(value); }

    public RectTransform Rect => (RectTransform)Transform;

    public static Box Build()
    {
        var frame = new AFFrameUI();
        return new("Reticle", Pin.At(Align.Centre, 0, 0))
        {
            frame,
            new Box("Frame")
            {
                frame.m_tweenAnimator,
                new Box("Shade") { new CornerFrame { Line = 12, Colour = Palette.Walnut with { A = 0.4f }, TakesPointers = false } },
                new Box("Corners") { frame.m_reticleUI },
            },
            new Box("Signs", Pin.At(Align.Top, 0, SignSize, 0, SignSize + Gap.Tight))
            {
                new Row { Spacing = Gap.Hair, Alignment = Align.Centre }, new SizeFitter { Fits = Axis.Width },
                frame.m_storyIcon, frame.m_dailyMissionIcon,
            },
        };
    }

    /// <summary>Shows an icon if the main storyline asks for the target, and another one if a daily mission does.</summary>
    public void EnableMissionIcons(IReadOnlyList<PlayerTaskPhotoObjective>? tasks)
    {
        m_storyIcon.Active = m_dailyMissionIcon.Active = false;
        for (int i = 0; i < tasks?.Count; i++)
            if (DailyMissionsManager.Instance.IsDailyMission(tasks[i].MissionID)) m_dailyMissionIcon.Active = true;
            else if (StoryManager.Instance.GetCurrentMission(StoryManager.MAIN_STORYLINE_ID)?.MissionID == tasks[i].MissionID)
                m_storyIcon.Active = true;
    }

    public void SetPhotoSatisfiedState(bool state)
    {
        if (state != m_satisfiedState)
        {
            m_satisfiedState = state;
            s_satisfied.All?.Invoke(state);
            UpdateReticleColor();
        }
        PlayAnimation(state);
    }

    public void UpdateReticleColor() => m_reticleUI.Colour = m_satisfiedState ? m_validColor : m_invalidColor;

    public void PlayAnimation(bool play)
    {
        if (play == m_animationStarted) return;
        m_animationStarted = play;
        if (play) m_tweenAnimator.Play();
        else m_tweenAnimator.Exit(immediate: true);
    }

    protected override void OnCreate() => EnableMissionIcons(null);

    static Box Sign(MissionLook look) => new(look.Icon)
    {
        new LayoutElement { Preferred = new(SignSize) }, Skin.Surface("chip"),
        new Box("Icon", Pin.Fill(8)) { Skin.Picture(Skin.LineIcon(look.Icon), look.Colour) },
    };
}
