using Quorvik.UI;

/// <summary>
/// Handles the gamepad buttons that work on every screen: Start presses the main button without selecting it, shoulder buttons and triggers
/// change tabs. While a gamepad is in use, signs beside these controls show its buttons.
/// </summary>
sealed class PadSigns : Component
{
    const string MapName = "PadSigns";
    const float Height = 36;
    /// <summary>How far signs are moved away from a tab, as a share of their width, so that they don't cover its icon.</summary>
    const float BesideTab = 0.35f;

    readonly InputAction m_start = new("Start", "pad/start") { Performed = Start },
        m_gone = new("Gone", "pad/gone") { Performed = Pause };
    readonly List<Sign> m_signs = [];
    readonly Box m_canvas;
    int m_shown;

    PadSigns(Box canvas) => m_canvas = canvas;

    public static Box Build()
    {
        var canvas = new Box("Signs", active: false)
        {
            new Canvas { Layer = WindowLayers.Signs }, new CanvasGroup { TakesPointers = false },
        };
        return new("Signs of the pad") { canvas, new PadSigns(canvas) };
    }

    protected override void OnEnable() => Input.Add(new(MapName, m_start, m_gone,
        Turns("left-shoulder", -1, byTriggers: false), Turns("right-shoulder", 1, byTriggers: false),
        Turns("left-trigger", -1, byTriggers: true), Turns("right-trigger", 1, byTriggers: true)));

    protected override void OnLateUpdate()
    {
        m_canvas.Active = Input.LastDevice == DeviceKind.Pad && !Pointer.IsHeld;
        if (!m_canvas.Active) return;
        m_shown = 0;
        if (MainAction is { } main && CanvasGroup.Shows(main.Transform))
        {
            // At the lower corner, because the price or condition of an action is often written above its button.
            var place = PlaceOf(main);
            Show("start", new(place.Max.X, place.Y));
        }
        ShowTabs(PadTabs.Current(byTriggers: false), "left-shoulder", "right-shoulder");
        ShowTabs(PadTabs.Current(byTriggers: true), "left-trigger", "right-trigger");
        for (int i = m_shown; i < m_signs.Count; i++) m_signs[i].Cap.Active = false;
    }

    /// <summary>The main button of the open question, or else of the window.</summary>
    static SceneObject? MainAction
    {
        get
        {
            var areas = Focus.Areas;
            if (areas.Count == 0) return HxWindow.Focused?.MainAction is { } main && Focus.CanReach(main) ? main : null;
            for (int i = areas.Count - 1; i >= 0; i--)
                if (areas[i] && Ui.MainChoice(areas[i]) is { } choice && Focus.CanReach(choice)) return choice;
            return null;
        }
    }

    static bool IsSilent => Pointer.IsHeld || PadButtons.IsAwaiting;

    static InputAction Turns(string button, int by, bool byTriggers) => new(button, $"pad/{button}")
    {
        Performed = () => { if (!IsSilent) PadTabs.Current(byTriggers)?.Turn(by); },
    };

    static void Start()
    {
        if (IsSilent) return;
        if (MainAction is { } main) Focus.Press(main);
        else if (Focus.Areas.Count == 0) HxWindow.Focused?.HandleStartButton();
    }

    /// <summary>Pauses a ride or race when the gamepad in use is disconnected.</summary>
    static void Pause()
    {
        if (Input.LastDevice == DeviceKind.Pad) (HxWindow.Focused as GameScreen)?.HandleStartButton();
    }

    void ShowTabs(PadTabs? tabs, string before, string after)
    {
        if (tabs == null) return;
        Rect first = PlaceOf(tabs.First), last = PlaceOf(tabs.Last);
        bool isColumn = last.Max.Y <= first.Y;
        // A column of tabs is at the side of its panel where texts begin; both signs are outside the panel.
        bool isRight = ((RectTransform)tabs.First.Transform).BeginsAtRight;
        ShowBeside(before, first, isColumn && isRight);
        ShowBeside(after, last, !isColumn || isRight);
    }

    void ShowBeside(string button, Rect tab, bool toTheRight) =>
        Show(button, tab.Centre with { X = toTheRight ? tab.Max.X : tab.X }, toTheRight ? BesideTab : -BesideTab);

    static Rect PlaceOf(SceneObject thing) => ((RectTransform)thing.Transform).OnScreen;

    /// <param name="aside">How far the sign is moved to the right, as a share of its width; negative for left.</param>
    void Show(string button, Vector2 at, float aside = 0)
    {
        if (m_shown == m_signs.Count) m_signs.Add(Build(m_canvas));
        var sign = m_signs[m_shown++];
        sign.Cap.Active = true;
        sign.Words.Text = PadButtons.Label(button);
        at.X += PlaceOf(sign.Cap).Width * aside;
        sign.Cap.Transform.Position = new(at, 0);
    }

    static Sign Build(Box canvas)
    {
        var cap = Ui.KeyCap("");
        cap.Transform.Pin = Pin.At(Align.Centre, Height, Height);
        cap.Add(new SizeFitter { Fits = Axis.Width });
        canvas.Add(cap);
        return new(cap, cap.GetBelow<ASmartText>()!);
    }

    sealed record Sign(Box Cap, ASmartText Words);
}
