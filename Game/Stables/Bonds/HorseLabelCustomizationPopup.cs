using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Lets the player choose a title and a frame for a horse from those that were unlocked.</summary>
sealed class HorseLabelCustomizationPopup : HxWindow<HorseLabelCustomizationPopup.ContextData>
{
    const float Width = 1180, PictureSize = 440, PageHeight = 540;

    /// <summary>Each page has a composite of its own, so that items count as seen only when their page is opened.</summary>
    readonly HorseModelComposite m_horseComposite = new();
    readonly HorseModelComposite[] m_pageComposites = new HorseModelComposite[(int)ScreenState.Count];
    readonly Box[] m_pages = new Box[(int)ScreenState.Count];
    readonly Box m_newLabelsBadge = New(), m_newBordersBadge = New(), m_title = Ui.PopupTitle("");
    ScreenState m_currentState;

    public enum ScreenState { Landing, ChangeLabel, ChangeBorder, Count }

    public sealed record ContextData(PlayerHorseModel Horse);

    HorseLabelCustomizationPopup()
    {
        m_pages[(int)ScreenState.Landing] = new("Landing")
        {
            new Column { Spacing = Gap.Base, Alignment = Align.Centre, Expands = Axis.Width },
            Ui.Text(Words.Of("bonding.labels.about"), colour: Palette.InkSoft),
            Choice("bond-title", "bonding.labels.title", ScreenState.ChangeLabel, m_newLabelsBadge),
            Choice("photo", "bonding.labels.border", ScreenState.ChangeBorder, m_newBordersBadge),
        };
        m_pages[(int)ScreenState.ChangeLabel] = BondLabelMenuUI.Build(ShowHorse);
        m_pages[(int)ScreenState.ChangeBorder] = BondBorderMenuUI.Build(ShowHorse);
        for (int i = 0; i < m_pages.Length; i++)
        {
            m_pages[i].Add(new LayoutElement { Min = new(-1, PageHeight), Flexible = new(1, -1) });
            m_pages[i].Add(m_pageComposites[i] = new());
        }
    }

    [Scene("HorseLabelCustomizationPopup")]
    static void Build(Scene scene)
    {
        var popup = new HorseLabelCustomizationPopup();
        var portrait = HorsePicture.Portrait(PictureSize);
        portrait.Add(HorseBondBorderUI.Build(preview: false));
        scene.AddPopup(popup, Ui.Popup(popup.m_title,
        [
            new Box("Horse and choice")
            {
                popup.m_horseComposite, new Row { Padding = new(Gap.Base, 0, 0, 0), Spacing = Gap.Wide, Alignment = Align.Centre },
                new Box("Horse")
                {
                    new Column { Spacing = Gap.Base, Alignment = Align.Centre }, portrait, HorseBondLabelUI.Build(TextSize.Heading),
                },
                popup.m_pages,
            },
        ], [Ui.Button(Words.Of("BUTTON_BACK"), popup.Back, "Back")], Width));
    }

    [Tour("HorseLabelCustomizationPopup", From = "StablesScreen")]
    static object Ridden() => new ContextData(PlayerHorseManager.Instance.GetCurrentRidingHorse()!);

    public static void Launch(PlayerHorseModel horse) =>
        FlowManager.Instance.TriggerWithContext("HorseLabelCustomizationPopup", new ContextData(horse));

    /// <summary>Changes the page. All items of the page that is left count as seen.</summary>
    public void ChangeScreenState(ScreenState newState)
    {
        var horse = Context.Horse;
        if (m_currentState == ScreenState.ChangeBorder) horse.BondLevelBordersSeen = horse.BondLevel;
        if (m_currentState == ScreenState.ChangeLabel) horse.BondLevelLabelsSeen = horse.BondLevel;
        m_currentState = newState;
        for (int i = 0; i < m_pages.Length; i++) m_pages[i].Active = i == (int)newState;
        Refresh();
        if (Focused == this) Focus.Begin();
    }

    /// <summary>Returns from a page to the selection, and from there closes the popup.</summary>
    public void Back()
    {
        if (m_currentState == ScreenState.Landing) Close();
        else ChangeScreenState(ScreenState.Landing);
    }

    protected override SceneObject? FirstSelected => Ui.FirstChoice(m_pages[(int)m_currentState]) ?? base.FirstSelected;

    protected override Task Fill(ContextData context)
    {
        m_title.Get<ASmartText>()!.Text = SmartTextParser.Escape(context.Horse.HorseName);
        m_currentState = ScreenState.Landing;
        ChangeScreenState(ScreenState.Landing);
        return Task.CompletedTask;
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        Refresh();
    }

    protected override Task OnHide(FlowContext context)
    {
        GameSaveManager.Instance.Save();
        return base.OnHide(context);
    }

    void ShowHorse() => m_horseComposite.Show(Context.Horse);

    void Refresh()
    {
        ShowHorse();
        m_pageComposites[(int)m_currentState].Show(Context.Horse);
        if (m_currentState != ScreenState.Landing) return;
        m_newLabelsBadge.Active = BondingManager.ShowNewLabelsBadge(Context.Horse);
        m_newBordersBadge.Active = BondingManager.ShowNewBordersBadge(Context.Horse);
    }

    public static Box New() => new("New", Pin.At(Align.TopRight, 30, 30, 8, 8), active: false)
    {
        new LayoutElement { LeaveOut = true }, Skin.Surface("badge"), new Row { Alignment = Align.Centre },
        Ui.Label("!", TextSize.Small, colour: Palette.Cream),
    };

    Box Choice(string icon, string text, ScreenState state, Box badge) => new($"{state}")
    {
        new LayoutElement { Min = new(-1, 110) },
        new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = () => ChangeScreenState(state) },
        new Row { Padding = new(Gap.Roomy, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Left }, Ui.Icon(icon, 64),
        Ui.Label(Words.Of(text), place: Align.Left), badge,
    };
}
