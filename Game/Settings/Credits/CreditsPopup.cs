using Quorvik.Localisation;
using Quorvik.TreeFlowManager;

/// <summary>The credits. They scroll by themselves; the player can also scroll them.</summary>
sealed class CreditsPopup : HxWindow
{
    const float Width = 900, Height = 660, LogoWidth = 96;

    static readonly CreditsData.PreferredWidthImage s_none = default;

    readonly Box m_room = new("Roll") { new LayoutElement { Preferred = new(Width, Height) } };

    [Scene("HxCredits")]
    static void Build(Scene scene)
    {
        // No music while the credits are shown.
        var popup = new CreditsPopup { MusicType = AudioManager.MusicTypes.Silent };
        scene.AddPopup(popup, Ui.Popup("credits.title", [popup.m_room], [Ui.Button(Words.Of("BUTTON_BACK"), popup.Close)],
            Width + 4 * Gap.Wide));
    }

    public static void Launch() => FlowManager.Instance.ReliableTrigger("HxCredits");

    protected override Task OnBeforeShow(FlowContext context)
    {
        OnLanguageChanged();
        return base.OnBeforeShow(context);
    }

    protected override void OnLanguageChanged()
    {
        m_room.DestroyChildren();
        m_room.Add(new HxCredits(Data()).Build());
    }

    /// <summary>Everything that is shipped with the game must be listed here with its licence.</summary>
    static CreditsData Data() => new("Ashgrove Dale", LocalisationManager.Instance.Translate("credits.rights"))
    {
        GameLogo = new(Skin.Icon("logo-dale"), LogoWidth),
        QuorvikLogo = new(Skin.Icon("logo-quorvik"), LogoWidth),
        BrandNotice = LocalisationManager.Instance.Translate("credits.notice"),
        CoreTeam = ["Quorvik"],
        SupportAndPublishing = ["Hazel", "Rowan"],
        Management = ["Quorvik"],
        ThirdPartyAttributions =
        [
            new(s_none, ".NET: .NET Foundation and others, MIT"),
            new(s_none, "SDL: Sam Lantinga, zlib"),
            new(s_none, "SDL3-CS: ppy, MIT"),
            new(s_none, "Silk.NET: .NET Foundation and others, MIT"),
            new(s_none, "Skia: Google, BSD"),
            new(s_none, "SkiaSharp, HarfBuzzSharp: Microsoft, MIT"),
            new(s_none, "HarfBuzz: its authors, MIT"),
            new(s_none, "MessagePack: Yoshifumi Kawai and others, MIT"),
            new(s_none, "Alegreya: the Alegreya Project Authors, SIL OFL"),
            new(s_none, "Commissioner: the Commissioner Project Authors, SIL OFL"),
            new(s_none, "Noto Sans, Noto Serif, Noto Naskh: Google and Adobe, SIL OFL"),
        ],
    };
}
