using Quorvik.UI;

/// <summary>Layout: the portraits of the horses on the left, the selected horse on the right.</summary>
sealed partial class HorseSelectScreen
{
    const float Width = 1800, Height = 756, ListWidth = 540, HorseWidth = 530;

    readonly HorseModelComposite m_horseComposite = new();
    readonly HorseStallScrollGrid m_stallsScrollGrid = new() { CheckAvailability = true };
    readonly Box m_availableHorseCountText = Ui.Label("", TextSize.Label, Align.Left, Palette.InkSoft);
    readonly Box m_unavailableUI, m_selectHorseButton, m_nobodyUI, m_somebodyUI;
    readonly LocaliseSmartText m_unavailableText;
    ActiveTraitsUI m_activeTraits = null!;

    HorseSelectScreen()
    {
        var why = Ui.Text(Words.Of(""));
        m_unavailableText = why.Get<LocaliseSmartText>()!;
        m_unavailableUI = new("Unavailable")
        {
            Skin.Surface("mat", "straw"), new Row { Padding = Gap.Tight, Spacing = Gap.Tight, Alignment = Align.Centre },
            Ui.Icon("unavailable", 40), why,
        };
        m_selectHorseButton = Ui.MainButton(Words.Of("horse_select.choose"), SelectHorseOnClick, "Choose", "horseshoe");
        m_nobodyUI = Ui.Empty("horse-head", Words.Of("horse_select.nobody.title"), Words.Of("horse_select.nobody.body"));
        var live = HorsePicture.Live(new(HorseWidth, Height));
        live.Add(new Box("Why", Pin.Along(Side.Bottom, 0) with { Position = new(0, Gap.Base), Size = new(-2 * Gap.Base, 0) })
        {
            new Column { Expands = Axis.Width }, new SizeFitter { Fits = Axis.Height }, m_unavailableUI,
        });
        m_somebodyUI = new("Somebody")
        {
            m_horseComposite, new Row { Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Height },
            live,
            Card(),
        };
    }

    [Scene("HorseSelectScreen")]
    static void Build(Scene scene)
    {
        var screen = new HorseSelectScreen();
        var list = HorseStallScrollGrid.Build(screen.m_stallsScrollGrid);
        list.Add(new LayoutElement { Flexible = new(-1, 1) });
        scene.AddPopup(screen, Ui.Popup("horse_select.title",
        [
            new Box("Horses")
            {
                new LayoutElement { Min = new(-1, Height) },
                new Row { Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Height },
                new Box("Stalls")
                {
                    new LayoutElement { Min = new(ListWidth, Height), Flexible = Vector2.Zero },
                    new Column { Spacing = Gap.Hair, Expands = Axis.Width }, list,
                    new Box("Who can come")
                    {
                        new Row { Padding = new(Gap.Base, 0), Spacing = Gap.Tight, Alignment = Align.Left }, Ui.Icon("horse-head", 36),
                        screen.m_availableHorseCountText,
                    },
                },
                screen.m_nobodyUI,
                screen.m_somebodyUI,
            },
        ],
        [Ui.Button(Words.Of("BUTTON_BACK"), screen.Close, "Back"), screen.m_selectHorseButton], Width));
    }

    [Tour("HorseSelectScreen")]
    static object ForARide() => new ContextData(static _ => { }, AutoScrollToHorse: true, HorseModel.NoHorse,
        HorseTraitsManager.TraitActiveContext.Befriending, GameMode.Befriending);

    Box Card()
    {
        var card = HorseCard.Build(out var details, isShort: true);
        var helps = ActiveTraitsUI.Build(default, out m_activeTraits);
        helps.Add(Ui.Text(Words.Of("horse_select.helps"), TextSize.Small, Align.Left, Palette.InkSoft));
        card.Add(helps);
        card.Add(new LayoutElement { Flexible = new(1, -1) });
        details.OnIsFavouriteChanged += RefreshUI;
        m_stallsScrollGrid.OnStallSelected += OnStallSelected;
        return card;
    }

    void ShowCount(int available, int all) =>
        m_availableHorseCountText.Get<ASmartText>()!.Text = Utils.GetCountString(available, all);
}
