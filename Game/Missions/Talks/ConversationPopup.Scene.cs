using Quorvik.UI;

/// <summary>The characters stand at the lower edge. The text is displayed in front of them, and the answers beside it.</summary>
sealed partial class ConversationPopup
{
    const float HorseSize = 900, HorseBottom = 210, HorseAside = -150;
    /// <summary>
    /// The width that is cut off at the left edge of the horse's picture, where its mane would look like the speaker's hair.
    /// </summary>
    const float HorseCut = 150;
    const float DialogHeight = 220, DialogBottom = 40, AnswersWidth = 860, AnswersFromMiddle = 500, InsertRatio = 1.6f,
        FullInsert = 1440, InsertBesideText = 1000, MostAnswers = 3, Outside = 720, BelowButtons = 44;
    /// <summary>The size of the background at which its statue is outside the screen.</summary>
    const float WithoutStatue = 1.22f;

    /// <summary>The width of the text panel without answers, and its distance from the centre.</summary>
    static readonly Vector2 s_alone = new(1180, 0);
    /// <summary>The same with answers beside the panel.</summary>
    static readonly Vector2 s_besideAnswers = new(980, -440);

    /// <summary>Horizontal positions of the characters, from back to front.</summary>
    static readonly (string Name, float X)[] s_positions =
        [(Centre, 0), ("Left", -400), ("Right", 400), ("FarLeft", -Outside), ("FarRight", Outside)];

    static readonly Pin s_aboveWords =
        Pin.At(Align.Bottom, InsertBesideText, InsertBesideText / InsertRatio, 0, DialogBottom + DialogHeight + Gap.Wide);

    /// <summary>Background colours for the names; all are dark enough for a cream text.</summary>
    static readonly Dictionary<ConversationCharacter, Colour> s_speakerColours = new()
    {
        [ConversationCharacter.Player] = Palette.Leather,
        [ConversationCharacter.Zephine] = Colour.Hex(0x6A5F35),
        [ConversationCharacter.Calyra] = Colour.Hex(0x4D6B45),
        [ConversationCharacter.Pimsy] = Colour.Hex(0x39708F),
        [ConversationCharacter.Yolet] = Colour.Hex(0xAE5420),
        [ConversationCharacter.Dorin] = Colour.Hex(0x8F3F35),
        [ConversationCharacter.Vessa] = Colour.Hex(0x364777),
        [ConversationCharacter.Tamsa] = Colour.Hex(0x7A3F66),
    };

    /// <summary>The positions that the design table can use.</summary>
    public static IEnumerable<string> Positions => s_positions.Select(position => position.Name).Append(Conversation.OFFSCREEN_POSITION);

    readonly float m_inputBlockTime = 0.3f;
    readonly List<SceneObject> m_uiObjects = [];
    readonly List<Image> m_speakerColourImages = [];
    readonly Dictionary<string, SceneObject> m_portraitPositions = [];
    readonly List<PlayerConversationResponseButton> m_playerResponseButtons = [];
    readonly CameraManagerLayerMaskOverride m_disable3DBackgroundSetting = new() { CullingMask = 0, VolumeMask = 0, Enabled = false },
        m_enable3DBackgroundSetting = new() { CullingMask = Layers.All, Enabled = false };
    readonly TweenAnimator m_dialogIntroAnim = new()
        {
            // Ends in time even if the player hides the text meanwhile.
            WhenDisabled = TweenAnimator.DisableBehaviour.KeepPlaying, EntrySequence = Moves.SlideIn(Side.Bottom),
        },
        m_dialogOutroAnim = new() { AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Moves.SlideOut(Side.Bottom) };
    readonly SmartTextFadeController m_messageFade = new() { ShowTiming = LettersPerSecond, UseTimeScale = false };
    SceneObject m_continueButton = null!, m_tapToContinueDialogUI = null!, m_playerResponseUI = null!, m_dialogUI = null!,
        m_fullScreenImageInsertUI = null!, m_imageInsertWithTextUI = null!, m_inputBlocker = null!, m_people = null!, m_offScreen = null!;
    Box m_sheet = null!;
    TalkHorse m_horse = null!;
    float m_roomForAnswers;
    LocaliseSmartText m_messageText = null!, m_speakerText = null!;
    Image m_backgroundImage = null!, m_fullscreenImageInsert = null!, m_imageInsertWithText = null!;

    [Scene("ConversationPopup")]
    static void Build(Scene scene)
    {
        var popup = new ConversationPopup
        {
            MusicType = AudioManager.MusicTypes.Conversations, OnLoadStab = UiSounds.ConversationStart, DisableInputActionMaps = true,
        };
        scene.Add(TalkHorse.Build(out popup.m_horse));
        scene.AddView(popup, popup.Stage(), popup.TapArea(), popup.Pictures(), popup.Words(), popup.CornerButtons(), popup.Blocker());
    }

    protected override SceneObject? FirstSelected => m_continueButton;

    void HideAll()
    {
        m_stepNum = -1;
        m_playerResponseUI.Active = m_dialogUI.Active = m_fullScreenImageInsertUI.Active = m_imageInsertWithTextUI.Active = false;
        m_dialogIntroAnim.Enabled = m_people.Active = true;
        m_backgroundImage.Owner.Active = false;
        m_horse.Remove();
        m_messageFadingIn = false;
        m_messageFade.StopFade(showAllText: false);
        m_messageText.Key = "";
        ToggleInputBlocker(false);
        MakeRoomForAnswers(false);
        foreach (var state in m_characterStates.Values)
        {
            state.Position = "";
            state.Portrait.Owner.Active = false;
        }
        MakeRoom(forPicture: false);
    }

    Box Stage()
    {
        var stage = new Box("Stage")
        {
            m_disable3DBackgroundSetting, m_enable3DBackgroundSetting,
            new Box("Background") { new AspectFitter { Ratio = 16f / 9, Covers = true }, new Image().As(out m_backgroundImage) },
            // The player's horse stands behind the speakers. The edges of its picture lie behind the left speaker and the text.
            new Box("Behind the speaker", Pin.At(Align.Bottom, HorseSize - HorseCut, HorseSize, HorseAside + HorseCut / 2, HorseBottom)
                with { KeepsSides = true })
            {
                new RectMask(), m_horse.Picture(Pin.At(Align.Right, HorseSize, HorseSize) with { KeepsSides = true }),
            },
            (m_people = new Box("People")),
            (m_offScreen = new Box("Not here", active: false)),
        };
        foreach (var (name, x) in s_positions)
            m_people.Add(m_portraitPositions[name] = new Box(name, Pin.At(Align.Bottom, 0, 0, x) with { KeepsSides = true }));
        return stage;
    }

    /// <summary>A press anywhere on the screen continues the conversation.</summary>
    Box TapArea()
    {
        var area = new Box("Continue") { Ui.Veil(), new Button { Clicked = ContinueOnClick } };
        m_continueButton = area;
        return area;
    }

    /// <summary>Pictures that are shown in front of the characters.</summary>
    Box Pictures()
    {
        var pictures = new Box("Pictures")
        {
            new CanvasGroup { TakesPointers = false },
            (m_fullScreenImageInsertUI = new Box("Alone")
            {
                new Image { Colour = Palette.Walnut with { A = 0.7f } },
                Print("Large", Pin.At(Align.Centre, FullInsert, FullInsert / InsertRatio), out m_fullscreenImageInsert),
            }),
            (m_imageInsertWithTextUI = Print("Beside the words", s_aboveWords, out m_imageInsertWithText)),
        };
        m_uiObjects.Add(pictures);
        return pictures;
    }

    static Box Print(string name, Pin pin, out Image picture) => new(name, pin)
    {
        new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn() },
        new Box("Paper") { Skin.Surface("card") },
        new Box("Picture", Pin.Fill(Gap.Base)) { new Image { TakesPointers = false }.As(out picture) },
    };

    Box Words()
    {
        var message = Ui.Text(global::Words.Of(""), TextSize.Figure, Align.TopLeft);
        (m_messageText = message.Get<LocaliseSmartText>()!).Owner.Add(new SmartTextFadeFX());
        m_messageText.Owner.Add(m_messageFade);
        m_messageFade.OnFadeCompleted += EndMessageFade;
        message.Get<ASmartText>()!.ResizeTextForBestFit = true;
        var speaker = Ui.Heading(global::Words.Of(""), TextSize.Figure, Palette.Cream);
        m_speakerText = speaker.Get<LocaliseSmartText>()!;
        var dialog = new Box("Dialog")
        {
            m_dialogOutroAnim, m_dialogIntroAnim, new CanvasGroup { TakesPointers = false },
            new Box("Paper") { Skin.Surface("panel") },
            new Box("Message", Pin.Fill(new(Gap.Wide + Gap.Tight, Gap.Roomy, 2 * Gap.Wide, Gap.Wide + Gap.Tight))) { message },
            new Box("Edge", Pin.Along(Side.Top, 56) with { Position = new(0, 30), Size = new(-2 * Gap.Wide, 56) })
            {
                new Row { Alignment = Align.Left },
                new Box("Name")
                {
                    new LayoutElement { Preferred = new(-1, 56) },
                    new Row { Padding = new(Gap.Roomy, Gap.Hair), Alignment = Align.Centre },
                    Skin.Surface("tag", "white").As(out var band), speaker,
                },
            },
            new Box("More", Pin.At(Align.BottomRight, 40, 40, -Gap.Roomy, Gap.Base))
            {
                new TweenAnimator
                {
                    AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, Looping = true, LoopType = LoopKind.Yoyo,
                    AfterEntrySequence = Moves.Pulse(),
                },
                new Box("Arrow") { new MirrorForRtl(), Skin.Picture(Skin.LineIcon("arrow-right"), Palette.Leather) },
                new Box("Key", Pin.At(Align.Left, 160, 36, -168))
                {
                    new Row { Alignment = Align.Right }, KeyHint.Build(HxInputAction.TalkOn, PadButtons.Label("south"), 0),
                },
            }.As(out var more),
        };
        m_sheet = new("Sheet", SheetAt(0)) { dialog };
        var words = new Box("Words") { m_sheet, Answers() };
        m_speakerColourImages.Add(band);
        (m_dialogUI, m_tapToContinueDialogUI) = (dialog, more);
        m_uiObjects.Insert(0, words);
        return words;
    }

    /// <param name="share">From 0 (alone) to 1 (beside answers).</param>
    static Pin SheetAt(float share)
    {
        var place = Vector2.Lerp(s_alone, s_besideAnswers, share);
        return Pin.At(Align.Bottom, place.X, DialogHeight, place.Y, DialogBottom);
    }

    Box Answers()
    {
        var answers = new Box("Answers", Pin.At(Align.Bottom, AnswersWidth, 0, AnswersFromMiddle, DialogBottom))
        {
            new SizeFitter { Fits = Axis.Height }, new Column { Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
        };
        for (int i = 0; i < MostAnswers; i++)
        {
            int response = i;
            var answer = Ui.Button(global::Words.Of(""), () => Answer(response), $"Answer {i + 1}",
                type: ButtonLook.Answer);
            answer.Add(new PlayerConversationResponseButton(answer.Get<HxButton>()!).As(out var button));
            m_playerResponseButtons.Add(button);
            answers.Add(answer);
        }
        m_playerResponseUI = answers;
        return answers;
    }

    /// <summary>
    /// The key hints are below these buttons; the arrow keys select answers. The button that hides the text stays visible, because it also
    /// shows the text again.
    /// </summary>
    Box CornerButtons()
    {
        var skip = WithKey(Ui.Button(global::Words.Of("story.skip_convo"), SkipConversationOnClick, "Skip", type: ButtonLook.Plate),
            KeyHint.Back());
        m_uiObjects.Add(skip);
        return new("Doors", Pin.At(Align.TopRight, 0, 0, -Gap.Margin, -Gap.Margin))
        {
            new SizeFitter(), new Row { Spacing = Gap.Tight, Alignment = Align.TopRight },
            skip,
            WithKey(Ui.IconButton("eye", ToggleUI, "Hide", ButtonLook.Plate), KeyHint.Build(HxInputAction.HideTalk)),
        };
    }

    static Box WithKey(Box button, Box key)
    {
        button.Get<HxButton>()!.ForPointersOnly = true;
        return new("Door") { new Column { Spacing = Gap.Hair, Alignment = Align.Top }, button, key };
    }

    Box Blocker()
    {
        var blocker = new Box("Wait", active: false) { Ui.Veil() };
        m_inputBlocker = blocker;
        return blocker;
    }

    [Tour("ConversationPopup", From = "MainHubScreen")]
    static object Milk() => new ContextData("m08_dorin");
}
