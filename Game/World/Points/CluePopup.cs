using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Shows what the player has found at a point of interest, and pauses the ride meanwhile.</summary>
sealed class CluePopup : HxWindow<CluePopup.ContextData>
{
    /// <summary>Seconds in which the contents fade in.</summary>
    const float RevealTime = 0.6f;
    const float PictureWide = 640, PictureHigh = 400, MapSize = 360, SignSize = 64, MapMetres = 110;
    static readonly Listeners<Action> s_closed = new();

    readonly Dictionary<PopupTheme, PopupThemeGroup> m_themes = [];
    PopupThemeGroup m_shown = null!;
    MapPicture m_map = null!;

    /// <summary>The types of cards.</summary>
    public enum PopupTheme { None = -1, Story, FastTravel }

    /// <param name="ImageID">The name of a picture from the story; empty for none.</param>
    public sealed record ContextData(string TitleKey, string DescKey, string ImageID, PopupTheme Theme,
        StoryPOIAudioParameter AudioParameter = StoryPOIAudioParameter.General);

    /// <summary>The parts of a card.</summary>
    /// <param name="ClueUI">The contents, which fade in when the card is shown.</param>
    sealed record PopupThemeGroup(SceneObject Container, LocaliseSmartText TitleText, LocaliseSmartText DescText, SceneObject? ImageUI,
        SpriteAsyncImage? Image, CanvasGroup ClueUI, string ClueSfx, HxButton Button);

    /// <summary>Raised when the player has closed the popup.</summary>
    public static event Action? OnCluePopupClosed { add => s_closed.Add(value); remove => s_closed.Remove(value); }

    public SoundEvent? PopUpSFX { get; init; } = Bundle.Find<SoundEvent>(UiSounds.PageTurn);
    /// <summary>Played when the contents appear; a parameter selects the tone for the place.</summary>
    public SoundEvent? PoiStabEvent { get; init; } = GameSounds.Find(GameSounds.Clue);
    public string PoiStabParameterName { get; init; } = "Story";

    [Scene("CluePopup")]
    static void Build(Scene scene)
    {
        var popup = new CluePopup { DisableInputActionMaps = true };
        scene.AddPopup(popup, new Box("Cards") { popup.Story(), popup.FastTravel() });
    }

    public static void Launch(ContextData clue) => FlowManager.Instance.ReliableTriggerWithContext("CluePopup", clue);

    protected override Task Fill(ContextData clue)
    {
        if (!m_themes.TryGetValue(clue.Theme, out var group))
        {
            Log.Info(LogID.POI, "Clue Popup is missing theme: {0}", clue.Theme);
            group = m_themes[PopupTheme.Story];
        }
        foreach (var theme in m_themes.Values) theme.Container.Active = theme == group;
        m_shown = group;
        group.TitleText.Key = clue.TitleKey;
        group.DescText.Key = clue.DescKey;
        if (clue.Theme == PopupTheme.FastTravel && PlayerUtils.GetCurrentPosition() is { } place) m_map.Show(place, MapMetres);
        group.ImageUI.SetActiveSafe(clue.ImageID.Length > 0);
        // Opened from the missions book, the player only reads it again.
        bool isInLedger = Open.OfType<StoryHubScreen>().Any();
        group.Button.SetContent(new SuperButtonLocalisedText(isInLedger ? "BUTTON_BACK" : "clue.ride_on"));
        group.ClueUI.Alpha = 0;
        if (clue.ImageID.Length > 0 && StoryManager.Instance.ImageDatabase.GetImage(clue.ImageID) is { } image)
            group.Image?.LoadSprite(image, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
        return Task.CompletedTask;
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        UiSounds.Play(m_shown.ClueSfx);
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(true);
        OnClueRevealed();
    }

    protected override async Task OnHide(FlowContext context)
    {
        await base.OnHide(context);
        GameplaySystemsManager.GetSystem<GameManager>()?.PauseGame(false);
        s_closed.All?.Invoke();
    }

    void OnClueRevealed()
    {
        m_shown.ClueUI.DoFade(1, RevealTime).With(Ease.InOutSine);
        Audio.Once(PopUpSFX);
        Audio.Once(PoiStabEvent, null, new SoundValue(PoiStabParameterName, (int)Context.AudioParameter));
    }

    /// <summary>Builds the card of a story clue: a page of a sketchbook with a text.</summary>
    Box Story()
    {
        var image = new Box("Picture")
        {
            new LayoutElement { Preferred = new(PictureWide, PictureHigh) }, new Image { KeepAspect = true, TakesPointers = false },
            new SpriteAsyncImage().As(out var picture),
        };
        return Card(PopupTheme.Story, UiSounds.Open, image, picture, image);
    }

    /// <summary>Builds the card for a new fast travel point, with a section of the map.</summary>
    Box FastTravel() =>
        Card(PopupTheme.FastTravel, UiSounds.Open, null, null, MapPicture.Build(MapSize, MapSigns.TravelSign(SignSize), out m_map));

    Box Card(PopupTheme theme, string sound, SceneObject? image, SpriteAsyncImage? picture, Box shown)
    {
        var title = Ui.PopupTitle(Words.Of("clue.ride_on"));
        var text = Ui.Text(Words.Of("clue.ride_on"));
        text.Add(new LayoutElement { Preferred = new(PictureWide, -1) });
        var clue = new Box("Clue")
        {
            new CanvasGroup().As(out var group), new Column { Spacing = Gap.Base, Alignment = Align.Top }, shown, text,
        };
        var button = Ui.MainButton(Words.Of("clue.ride_on"), Close);
        var card = Ui.Popup(title, [clue], [button]);
        card.Name = $"{theme} card";
        m_themes[theme] = new(card, title.Get<LocaliseSmartText>()!, text.Get<LocaliseSmartText>()!, image, picture, group, sound,
            button.Get<HxButton>()!);
        return card;
    }

    [Tour("CluePopup", From = "Game")]
    static object Stone() =>
        new ContextData("clue.m07_moss_stone", "clue.m07_moss_stone.desc", "m07_moss_stone", PopupTheme.Story,
            StoryPOIAudioParameter.VodozuvIdi);
}
