using Quorvik.UI;

/// <summary>Shows the current gait and the available actions, with buttons on touch screens.</summary>
sealed class GameControlsHUD : Component
{
    const string GAIT_KEY_FORMAT = "gameplay.gait.{0}";
    const int Hidden = int.MinValue;

    /// <summary>The text keys of the gaits, from -1 (backwards) to the sprint.</summary>
    static readonly string[] s_gaitKeys = [.. Enumerable.Range(-1, 7).Select(gait => string.Format(GAIT_KEY_FORMAT, gait))];

    GameHorseController? m_playerHorse;
    PlayerGameHorseController? m_playerHorseController;
    int m_targetGaitIndex = Hidden;
    bool m_isSprinting;
    float m_fade = 1, m_fadeTime = 1;

    public required CanvasGroup Group { get; init; }
    /// <summary>Shows the gait. Floating buttons keep away from it.</summary>
    public required RectTransform Dial { get; init; }
    /// <summary>The buttons for gaits and turns. Floating buttons keep away from them, too.</summary>
    public required RectTransform TouchButtons { get; init; }
    public required LocaliseSmartText CurrentGaitText { get; init; }
    /// <summary>Only visible on touch screens.</summary>
    public List<SceneObject> HorseControls { get; } = [];
    /// <summary>Hidden on touch screens.</summary>
    public required SceneObject GaitKeys { get; init; }
    public required CanvasGroup GaitUpButton { get; init; }
    public required CanvasGroup GaitDownButton { get; init; }
    public required CanvasGroup QuickTurnButton { get; init; }
    public required SceneObject SprintGaitButtonGlow { get; init; }
    public required SceneObject QuickTurnButtonGlow { get; init; }
    /// <summary>The index of the sprint's name among the gaits.</summary>
    public int SprintGaitIndex { get; init; } = 5;
    public float DisabledAlphaValue { get; init; } = 0.4f;
    public float OpacityTweenTime { get; init; } = 1;
    /// <summary>Animates a change of the gait. The text changes at the beginning of the animation, not when it is requested.</summary>
    public TweenAnimator GaitChangeTween => field ??= new()
    {
        AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked,
        EntrySequence = new([new TweenEvent(UpdateGaitText)],
            [new TransformTweenTransition(Pace.PanelIn) { { "Local Scale", new Vector3(1.25f, 1.25f, 1), Vector3.One, Pace.Answer } }]),
    };

    public void SetCurrentPlayerHorse(GameHorseController horse, PlayerGameHorseController controller)
    {
        Unsubscribe();
        (m_playerHorse, m_playerHorseController) = (horse, controller);
        PlayerGameHorseController.OnSprintChanged += OnSprintChanged;
        PlayerGameHorseController.OnQuickTurnChanged += OnQuickTurnChanged;
        GaitUpButton.Alpha = GaitDownButton.Alpha = QuickTurnButton.Alpha = 1;
        SprintGaitButtonGlow.Active = QuickTurnButtonGlow.Active = false;
        ShowGait(horse, controller.TargetGaitIndex);
    }

    public void ShowHorseControls(bool show)
    {
        foreach (var control in HorseControls) control.Active = show;
    }

    /// <summary>Fades in all controls.</summary>
    public void TweenOpacity(float seconds = -1)
    {
        m_fadeTime = seconds < 0 ? OpacityTweenTime : seconds;
        SetOpacity(0);
        m_fade = 0;
    }

    /// <summary>Shows the gait that was determined last.</summary>
    public void UpdateGaitText()
    {
        if (m_targetGaitIndex != Hidden) CurrentGaitText.Key = s_gaitKeys[m_targetGaitIndex + 1];
    }

    public void SetOpacity(float alpha) => (Group.Alpha, m_fade) = (alpha, 1);

    protected override void OnEnable()
    {
        Input.DeviceChanged += FollowDevice;
        FollowDevice();
    }

    protected override void OnDisable() => Input.DeviceChanged -= FollowDevice;

    protected override void OnLateUpdate()
    {
        if (m_fade < 1) Group.Alpha = m_fade = m_fadeTime <= 0 ? 1 : MathF.Min(1, m_fade + Clock.RealDelta / m_fadeTime);
        if (!m_playerHorse || m_playerHorseController == null) return;
        // Obstacles can hold the horse to a slower gait for a moment, which isn't shown.
        int gait = m_playerHorseController.TargetGaitIndex;
        ShowGait(m_playerHorse, gait);
        bool isFastest = gait == m_playerHorse.ForwardGaits.Count - 1;
        Light(GaitUpButton, !isFastest || !m_playerHorseController.IsSprintButtonLocked && m_playerHorse.IsSprintingAllowed());
        Light(QuickTurnButton, !m_playerHorseController.IsQuickTurnButtonLocked && m_playerHorse.IsQuickTurnAllowed());
    }

    protected override void OnDestroy() => Unsubscribe();

    void Unsubscribe()
    {
        PlayerGameHorseController.OnSprintChanged -= OnSprintChanged;
        PlayerGameHorseController.OnQuickTurnChanged -= OnQuickTurnChanged;
    }

    void FollowDevice()
    {
        bool isTouch = Input.LastDevice == DeviceKind.Touch;
        ShowHorseControls(isTouch);
        GaitKeys.Active = !isTouch;
    }

    void OnQuickTurnChanged(bool active) => QuickTurnButtonGlow.Active = active;

    void OnSprintChanged(bool isSprinting) => m_isSprinting = isSprinting;

    /// <summary>Shows the gait that the player has chosen.</summary>
    void ShowGait(GameHorseController horse, int gait)
    {
        // A standing horse walks while the player steers.
        if (gait == 0 && horse.CurrentDesiredGaitIndex == 1) gait = 1;
        bool sprints = m_isSprinting && gait == horse.ForwardGaits.Count - 1;
        if (sprints) gait = SprintGaitIndex;
        if (gait == m_targetGaitIndex) return;
        m_targetGaitIndex = gait;
        if (!GaitChangeTween.TryPlay()) UpdateGaitText();
        Light(GaitDownButton, gait != -1);
        SprintGaitButtonGlow.Active = sprints;
    }

    void Light(CanvasGroup button, bool canDoSomething) => button.Alpha = canDoSomething ? 1 : DisabledAlphaValue;
}
