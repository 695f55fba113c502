using Quorvik.UI;

/// <summary>Layout: first only the show ring, then the photograph.</summary>
sealed partial class DressUpCompSubmittedScreen
{
    const double LongestDressing = 1.5;
    const float PosterWidth = 480, Frame = 26, Foot = 96;

    readonly ShowRing m_ring;
    readonly DressUpCompDefComposite m_compDefComposite = new();
    readonly DressUpSubmittedCompComposite m_submittedCompComposite = new();
    readonly Box m_ui, m_skipButton, m_skipMessage, m_continueButton;
    readonly LocaliseSmartText m_submittedDescText;

    DressUpCompSubmittedScreen(ShowRing ring)
    {
        m_ring = ring;
        var about = Ui.Text(Words.Of("dress_up.submitted_screen.desc_avatar_only"), colour: Palette.Cream);
        m_submittedDescText = about.Get<LocaliseSmartText>()!;
        m_continueButton = Ui.MainButton(Words.Of("core.continue"), ContinueOnClick, "Continue");
        m_ui = new("Done", active: false)
        {
            new DressUpSubmittedUI(this),
            new Image { Colour = Palette.Walnut with { A = 0.45f } },
            new Box("Middle", Pin.At(Align.Centre, 0, 0))
            {
                new Column { Spacing = Gap.Roomy, Alignment = Align.Centre }, new SizeFitter { Fits = Axis.Both },
                Polaroid(),
                // The plate keeps the words legible in front of the ring.
                new Box("Words") { Skin.Surface("plate"), new Row { Padding = new(Gap.Roomy, Gap.Tight) }, about }, m_continueButton,
            },
            new Box("Flash")
            {
                new Image { Colour = Colour.White, TakesPointers = false }, new CanvasGroup(),
                new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.FadeOut(Flash) },
            },
        };
        m_skipMessage = new("Hint", Pin.At(Align.Bottom, 0, 60, 0, Gap.Margin), active: false)
        {
            Skin.Surface("plate"), new SizeFitter { Fits = Axis.Width }, new Row { Padding = new(Gap.Roomy, 0), Alignment = Align.Centre },
            Ui.Text(Words.Of("dress_up.submitted_screen.skip"), colour: Palette.Cream),
        };
        // An invisible button over the whole picture.
        m_skipButton = new("Skip") { new Image { Colour = Colour.Clear }, new Button { Clicked = SkipOnClick } };
    }

    [Scene("DressUpCompSubmittedScreen")]
    static void Build(Scene scene)
    {
        scene.Add(ShowRing.Build(out var ring).As(out var all));
        var screen = new DressUpCompSubmittedScreen(ring)
        {
            SecondaryGameObjects = [all], DisableInputActionMaps = true, MusicType = AudioManager.MusicTypes.DressUpCompetition,
        };
        scene.AddScreen(screen, screen.m_skipButton, screen.m_skipMessage, screen.m_ui);
    }

    [Tour("DressUpCompSubmittedScreen", From = "DressUpCompSelectScreen")]
    static object Pair() => DressUpCompResultsScreen.Show("festive_pair_middle", entry => new ContextData(entry,
        DressUpCompManager.Instance.GetHorseModelFromSubmittedComp(entry),
        DressUpCompManager.Instance.GetAvatarModelFromSubmittedComp(entry)));

    /// <summary>A polaroid photograph with the name of the show on its lower edge.</summary>
    Box Polaroid()
    {
        var poster = new PosterUI { ProfileSize = PortraitSizes.Poster };
        var name = Ui.Heading(Words.Of(""), TextSize.Title);
        name.Transform.Pin = Pin.Along(Side.Bottom, Foot);
        name.Add(new LayoutElement { LeaveOut = true });
        name.Add(new DressUpCompNameUI(name.Get<LocaliseSmartText>()!));
        return new("Polaroid")
        {
            m_compDefComposite, m_submittedCompComposite, Skin.Surface("panel"), new DressUpCompSubmitScreenPosterUI(poster),
            new LayoutElement { Min = new(PosterWidth + 2 * Frame, PosterWidth * 4 / 3 + Frame + Foot), Flexible = Vector2.Zero },
            new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn() },
            new Box("Poster", Pin.Fill(new(Frame, Foot, Frame, Frame))) { poster }, name,
        };
    }
}
