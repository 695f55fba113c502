using Quorvik.UI;

/// <summary>
/// The overlay of a cinematic: a heart that grows over the screen, the horse's name and temperament, a line of text, and the hint for
/// skipping.
/// </summary>
sealed class FilmPage
{
    const float PromptSeconds = 3, HeartSize = 300, CoveringScale = 24, SecondsToCover = 1, SecondsToOpen = 0.9f, TemperSize = 84;

    readonly HorseModelComposite m_composite = new();
    readonly CanvasGroup m_heartGroup = new() { Alpha = 0, TakesPointers = false };
    Box m_root = null!, m_skip = null!, m_prompt = null!, m_card = null!, m_caption = null!, m_heart = null!;
    double m_promptUntil;
    int m_pressFrame = -1;
    bool m_isFound;

    public Box Build(CorrallingCinematicType type, Action skip)
    {
        m_isFound = type == CorrallingCinematicType.FoundHorse;
        m_skip = new("Skip", active: false) { Ui.Veil(), new AnyPress { Clicked = skip } };
        m_prompt = new("Once more", Pin.At(Align.BottomRight, 0, 56, -Gap.Margin, Gap.Margin), active: false)
        {
            Skin.Surface("chip"), new SizeFitter { Fits = Axis.Width },
            new Row { Padding = new(Gap.Roomy, 0), Spacing = Gap.Tight, Alignment = Align.Centre },
            new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn() },
            Ui.Label(Words.Of("film.skip"), colour: Palette.Cream),
        };
        m_heart = new("Heart", Pin.At(Align.Centre, HeartSize, HeartSize))
        {
            m_heartGroup, new RawImage { Picture = Heart(), Colour = Colour.Hex(0xFBE3D6), TakesPointers = false },
        };
        return m_root = new("Film page", active: false)
        {
            new Canvas { Layer = WindowLayers.Overlays - 1 }, m_composite,
            Card().As(out m_card), Caption().As(out m_caption), m_skip, m_prompt, m_heart,
        };
    }

    /// <summary>Sets the horse whose name and temperament are shown.</summary>
    public void Show(HorseModel horse) => m_composite.Show(horse);

    /// <summary>Grows the heart until it covers the screen.</summary>
    public async Task GrowHeart(CancellationToken stop)
    {
        m_root.Active = true;
        await Tween.Run(SecondsToCover, share => Draw(share * share * share * CoveringScale, MathF.Min(1, share * 2))).With(Ease.Linear)
            .OwnedBy(m_root).Wait(stop);
    }

    /// <summary>Shows the cinematic that has started behind the heart.</summary>
    public void Begin()
    {
        m_root.Active = m_skip.Active = true;
        Focus.Select(m_skip);
        m_card.Active = m_isFound;
        if (m_heartGroup.Alpha > 0) Tween.Run(SecondsToOpen, share => Draw(CoveringScale, 1 - share)).OwnedBy(m_root);
    }

    public void HideCard() => m_card.Active = false;
    public void ShowCaption() => m_caption.Active = true;

    /// <summary>
    /// Returns true for a press while the hint is visible; any other press shows the hint. One press can arrive twice in a frame: as a key,
    /// and because it presses the selected button (Space) or means "back" (Escape).
    /// </summary>
    public bool IsSecondPress()
    {
        if (m_pressFrame == Clock.Frame) return false;
        m_pressFrame = Clock.Frame;
        if (Clock.Now < m_promptUntil) return true;
        m_promptUntil = Clock.Now + PromptSeconds;
        m_prompt.Active = true;
        Tween.Run(PromptSeconds, static _ => { }).OwnedBy(m_prompt).OnEnd(isOver => { if (isOver) HidePrompt(); });
        return false;
    }

    public void HidePrompt()
    {
        Tween.StopAll(m_prompt);
        (m_promptUntil, m_prompt.Active) = (0, false);
    }

    public void End()
    {
        if (!m_root) return;
        HidePrompt();
        Tween.StopAll(m_root);
        Draw(1, 0);
        m_skip.Active = m_caption.Active = m_card.Active = m_root.Active = false;
    }

    void Draw(float size, float alpha)
    {
        m_heart.Transform.LocalScale = new(size, size, 1);
        m_heartGroup.Alpha = alpha;
    }

    /// <summary>A heart of light: a hard edge would flash over the screen.</summary>
    static Texture Heart()
    {
        const int side = 256;
        var texture = new Texture(side, side) { Name = "Film heart", Wrap = Wrap.Clamp };
        var pixels = texture.Pixels();
        pixels.Fill(255);
        for (int i = 0; i < side * side; i++)
        {
            var at = new Vector2(i % side + 0.5f, i / side + 0.5f) / side * 2 - Vector2.One;
            var p = new Vector2(MathF.Abs(at.X) * 1.15f, at.Y * 1.15f + 0.1f - MathF.Abs(at.X) * 0.62f);
            float inside = Math.Clamp((0.78f - p.Length()) / 0.35f, 0, 1);
            pixels[i * 4 + 3] = (byte)(inside * inside * (3 - 2 * inside) * 255);
        }
        texture.Apply();
        return texture;
    }

    static Box Card()
    {
        var name = Ui.Heading("", TextSize.Title, Palette.Cream);
        var temper = Ui.Text(Words.Of(""), colour: Palette.CreamSoft, place: Align.Left);
        var emblems = new Dictionary<string, SceneObject>();
        var picture = new Box("Emblem") { new LayoutElement { Min = new(TemperSize), Flexible = Vector2.Zero } };
        foreach (string one in HorseCard.Tempers)
        {
            var emblem = new Box(one) { Skin.Picture(Skin.Icon($"temper-{one}")) };
            emblems[one] = emblem;
            picture.Add(emblem);
        }
        return new("Who she is", Pin.At(Align.BottomLeft, 0, 0, Gap.Margin, Gap.Margin), active: false)
        {
            Skin.Surface("plate"), new SizeFitter(),
            new Row { Padding = new(Gap.Roomy, Gap.Base), Spacing = Gap.Base, Alignment = Align.Left },
            new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.SlideIn(Side.Left, 0.4f) },
            new HorseNameUI(name.Get<ASmartText>()!),
            new HorsePrimaryAttributeUI { AttributeNameText = temper.Get<LocaliseSmartText>()!, AttributeObjects = emblems },
            picture, new Box("Words") { new Column { Alignment = Align.TopLeft }, name, temper },
        };
    }

    static Box Caption()
    {
        var text = Ui.Heading(Words.Of("film.trusts", ""), TextSize.Title, Palette.Cream);
        return new("Caption", Pin.At(Align.Bottom, 0, 96, y: 72), active: false)
        {
            Skin.Surface("plate"), new SizeFitter { Fits = Axis.Width },
            new Row { Padding = new(Gap.Wide, 0), Spacing = Gap.Base, Alignment = Align.Centre },
            new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.SlideIn(Side.Bottom, 0.5f) },
            new HorseNameLocalisedUI(text.Get<LocaliseSmartText>()!), Ui.Icon("heart", 56), text,
        };
    }

    /// <summary>
    /// Receives any press: touch, mouse, key or gamepad button. The keys for steering don't count, because the player may still be riding
    /// when the cinematic begins. Neither does a drag: the player may try to stroke the horse.
    /// </summary>
    sealed class AnyPress : Button, IKey, IDrag
    {
        public void OnDrag(PointerEvent e) { }

        public void OnKey(in KeyEvent key)
        {
            if (!key.Repeat && key.Key != Key.None && !RidingKeys.Steers(key.Key)) Click();
        }
    }
}
