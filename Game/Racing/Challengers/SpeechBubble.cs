using Quorvik.UI;

/// <summary>Shows a text in a speech bubble above a character in the valley.</summary>
sealed class SpeechBubble : Component
{
    const float Width = 330;
    /// <summary>The distance between the bubble's edge and its tip.</summary>
    const float Tail = 25;
    /// <summary>How far the tip is from the centre of its picture.</summary>
    const float TailAside = 12;

    readonly LocaliseSmartText m_bubbleText;
    readonly Dictionary<GameMode, SceneObject> m_modeImages = [];
    readonly Box m_moreTextIndicator = Ui.Icon("chat", 30), m_bubble;
    readonly RectTransform m_place;
    Camera? m_camera;
    Vector3 m_targetWorldPosition;
    bool m_isActive;

    SpeechBubble(bool follows)
    {
        var text = Ui.Text(Words.Of("challengers.first.intro"));
        text.Add(new LayoutElement { Preferred = new(Width, -1) });
        m_bubbleText = text.Get<LocaliseSmartText>()!;
        var faces = new Box("Kind") { new Column() };
        foreach (var (mode, icon) in ChallengeSigns.Icons)
            faces.Add(m_modeImages[mode] = new Box($"{mode}", active: false) { new Column(), Ui.Icon(icon, 48) });
        m_bubble = new("Bubble", follows ? Pin.At(Align.Bottom, 0, 0) : Pin.At(Align.Centre, 0, 0))
        {
            follows ? new SizeFitter() : null, new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight,
                Alignment = Align.Centre },
            Skin.Surface("balloon"), faces, text, m_moreTextIndicator,
            new Box("Tip", Pin.At(Align.Bottom, 36, 30, TailAside, -Tail - 2), active: follows)
            {
                new LayoutElement { LeaveOut = true }, Skin.Picture(Skin.Shape("balloonTail")),
            },
            new TweenAnimator
            {
                AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn(), IgnoreTimeScale = false,
            },
        };
        m_place = m_bubble.Transform;
        m_bubble.Active = false;
    }

    public bool IsShown => m_bubble.Active;
    /// <summary>The current text; empty for none.</summary>
    public string Said { get; private set; } = "";

    /// <summary>For the HUD: the bubble follows the character.</summary>
    public static Box Build(out SpeechBubble bubble)
    {
        bubble = new(follows: true);
        return new("Speech") { bubble, bubble.m_bubble };
    }

    /// <summary>For screens: the caller sets its position.</summary>
    public static Box BuildStatic(out SpeechBubble bubble)
    {
        bubble = new(follows: false);
        bubble.m_bubble.Add(bubble);
        return bubble.m_bubble;
    }

    public void ShowBubble(Vector3 worldPosition, string text, bool moreTextIndication)
    {
        m_targetWorldPosition = worldPosition;
        ShowText(text, moreTextIndication);
        m_isActive = true;
        MoveToTarget();
    }

    public void ShowBubbleForMode(Vector3 worldPosition, string text, GameMode mode, bool moreTextIndication)
    {
        ShowBubble(worldPosition, text, moreTextIndication);
        foreach (var (kind, image) in m_modeImages) image.Active = kind == mode;
    }

    public void ShowBubbleStatic(string text, bool moreTextIndication)
    {
        m_isActive = false;
        ShowText(text, moreTextIndication);
        m_bubble.Active = true;
    }

    public void HideBubble()
    {
        (m_isActive, Said) = (false, "");
        m_bubble.Active = false;
    }

    public static void ShowSpeechBubble(Vector3 worldPosition, string text, bool moreTextIndication) =>
        GameHUD.Current?.SpeechBubble.ShowBubble(worldPosition, text, moreTextIndication);
    public static void ShowSpeechBubbleForMode(Vector3 worldPosition, string text, GameMode mode, bool moreTextIndication) =>
        GameHUD.Current?.SpeechBubble.ShowBubbleForMode(worldPosition, text, mode, moreTextIndication);
    public static void HideSpeechBubble() => GameHUD.Current?.SpeechBubble.HideBubble();

    protected override void OnStart() => m_camera = CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera);

    protected override void OnLateUpdate()
    {
        if (m_isActive) MoveToTarget();
    }

    void ShowText(string text, bool hasMore)
    {
        Said = text;
        m_bubbleText.SetText(Words.Of(text));
        m_moreTextIndicator.Active = hasMore;
    }

    /// <summary>Hidden while the character is behind the camera.</summary>
    void MoveToTarget()
    {
        if (!m_camera) return;
        var screen = m_camera.ToScreen(m_targetWorldPosition);
        var parent = (RectTransform)m_place.Parent!;
        m_bubble.Active = screen.Z >= 0 && parent.FromScreen(new(screen.X, screen.Y), out var local) && Move(parent, local);
    }

    bool Move(RectTransform parent, Vector2 local)
    {
        m_place.AnchoredPosition = new(local.X - parent.Rect.Centre.X, local.Y - parent.Rect.Min.Y + Tail);
        return true;
    }
}
