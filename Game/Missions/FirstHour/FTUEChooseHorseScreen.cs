using Hx.EnvironmentPaging;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Lets a new player choose the first horse.</summary>
sealed class FTUEChooseHorseScreen : HxWindow
{
    const int Previews = 3;
    const float CardWidth = 560, ArrowSize = 76;

    readonly IReadOnlyList<Horse3DInstanceUI> m_horseInstances;
    readonly List<HorseModel> m_horses = [];
    readonly HorseModelComposite m_horseComposite = new();
    readonly LocaliseSmartText m_horseCounterText;
    readonly SceneObject m_yard;
    readonly ChoiceView m_view;
    Box m_previous = null!, m_next = null!, m_confirm = null!;
    int m_currentHorseIndex;
    bool m_isConfirming;

    FTUEChooseHorseScreen(LocaliseSmartText counter, IReadOnlyList<Horse3DInstanceUI> horses, SceneObject yard, ChoiceView view) =>
        (m_horseCounterText, m_horseInstances, m_yard, m_view) = (counter, horses, yard, view);

    static StartingValueSettings Starting => BalancingSettings.Instance.StartingValues;

    [Scene("FTUEChooseHorseScreen")]
    static void Build(Scene scene)
    {
        var counter = Ui.Text(Words.Of("choose_horse.counter", 1, Previews), colour: Palette.InkSoft);
        var horses = new List<Horse3DInstanceUI>();
        for (int i = 0; i < Previews; i++)
        {
            Horses.Build(out Horse3DInstanceUI horse).Active = false;
            horses.Add(horse);
        }
        scene.Add(ChoiceYard.Build(horses, out var view).As(out var yard));
        var screen = new FTUEChooseHorseScreen(counter.Get<LocaliseSmartText>()!, horses, yard, view)
        {
            // The scene is hidden while another window covers this one, because that has its own camera.
            SecondaryGameObjects = [yard], DisableInputActionMaps = true,
            MusicType = AudioManager.MusicTypes.MainHub, AmbienceType = AudioManager.AmbienceTypes.MenusOutside,
        };
        screen.m_previous = Arrow("arrow-left", () => screen.ChangeHorseOnClick(-1), "Horse before", "ChooseHorse_Previous");
        screen.m_next = Arrow("arrow-right", () => screen.ChangeHorseOnClick(1), "Next horse", "ChooseHorse_Next");
        screen.m_confirm = Ui.MainButton(Words.Of("choose_horse.confirm", ""), screen.ConfirmOnClick, "Choose", "horseshoe");
        screen.m_confirm.Add(new HxTutorialTarget("ChooseHorse_Confirm"));
        screen.m_confirm.Add(new ChoiceKeys(screen));
        scene.AddScreen(screen,
            new Box("Look around") { view.BuildArea() },
            new Box("Title", Pin.At(Align.Top, 0, 64, y: -Gap.Margin))
            {
                new SizeFitter { Fits = Axis.Width }, new Row { Alignment = Align.Centre },
                Ui.Ribbon(Ui.Heading(Words.Of("choose_horse.title"), TextSize.Figure, Palette.Cream)),
            },
            new Box("Card", Pin.At(Align.Right, CardWidth, 0, -Gap.Margin) with { KeepsSides = true })
            {
                Ui.Paper(), screen.m_horseComposite, new SizeFitter { Fits = Axis.Height },
                new Column { Padding = new(Gap.Wide, Gap.Wide), Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width },
                Name(), About(), Character(), counter,
                new Box("Choice")
                {
                    new Row { Spacing = Gap.Base, Alignment = Align.Centre }, screen.m_previous, screen.m_confirm, screen.m_next,
                },
            });
    }

    /// <summary>The first horse follows after the last one.</summary>
    public void ChangeHorseOnClick(int direction)
    {
        if (m_horses.Count < 2 || m_isConfirming) return;
        m_horseInstances[m_currentHorseIndex].Owner.Active = false;
        m_currentHorseIndex = (m_currentHorseIndex + (direction < 0 ? m_horses.Count - 1 : 1)) % m_horses.Count;
        HxQemTracking.Instance.IncrementHorseSelectionTaps();
        Refresh();
    }

    /// <summary>Ignores repeated presses, so that the player gets only one horse.</summary>
    public void ConfirmOnClick()
    {
        if (m_isConfirming || m_horses.Count == 0 || Focused != this || FlowManager.Instance.IsTransitioning) return;
        m_isConfirming = true;
        var horses = PlayerHorseManager.Instance;
        if (horses.GetOwnedHorses().Count == 0)
        {
            var chosen = m_horses[m_currentHorseIndex];
            var horse = horses.AddCustomHorse(chosen.CustomHorseID!, chosen.HorseName);
            horses.SetFirstValidHorseToCurrentRidingHorse();
            HxQemTracking.SendHorseLookUpEvent(horse, "FTUE");
        }
        m_isConfirming = LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);
    }

    protected override bool IsQuestion => true;

    protected override async Task OnBeforeShow(FlowContext context)
    {
        await base.OnBeforeShow(context);
        var land = LevelLoadingManager.Instance.ShowLiveEnvironment();
        WhileShown(() => m_yard.Active = true, () =>
        {
            m_yard.Active = false;
            land.Dispose();
        });
        await EnvironmentPagingManager.LoadUnderCover(DestroyToken);
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        (m_currentHorseIndex, m_isConfirming) = (0, false);
        m_horses.Clear();
        if (m_horseInstances.Count < Starting.StartingHorseIDs.Count)
        {
            Log.Error(LogID.UI, "Not enough 3D horse instances for starting horse IDs");
            return;
        }
        MakeHorses();
        await InitInstances();
        Refresh();
        HxQemTracking.Instance.ResetHorseSelectionTaps();
    }

    /// <summary>If the game was closed after the choice, only the chosen horse is shown.</summary>
    void MakeHorses()
    {
        var owned = PlayerHorseManager.Instance.GetOwnedHorses().Values.Select(static horse => horse.CustomHorseID).ToHashSet();
        for (int i = 0; i < Starting.StartingHorseIDs.Count; i++)
        {
            string id = Starting.StartingHorseIDs[i];
            if (owned.Count > 0 && !owned.Contains(id) || CustomHorseManager.Instance.GetCustomHorseModel(id) is not { } model) continue;
            var horse = HorseModelFactory.Instance.CreateHorseModel(model, isTransient: true);
            horse.HorseName = Words.Of(Starting.StartingHorseNames[i]);
            m_horses.Add(horse);
        }
    }

    /// <summary>All horses are dressed before the first one is shown.</summary>
    async Task InitInstances()
    {
        for (int i = 0; i < m_horseInstances.Count; i++)
        {
            m_horseInstances[i].Owner.Active = i < m_horses.Count;
            if (i < m_horses.Count) m_horseInstances[i].Show(m_horses[i]);
        }
        for (int i = 0; i < m_horses.Count; i++)
        {
            var instance = m_horseInstances[i];
            await Loop.Until(() => instance.Initialised, DestroyToken);
            instance.Owner.Active = false;
        }
    }

    void Refresh()
    {
        if (m_horses.Count == 0) return;
        var horse = m_horses[m_currentHorseIndex];
        m_horseComposite.Show(horse);
        m_view.Horse = m_horseInstances[m_currentHorseIndex];
        m_view.Horse.Owner.Active = true;
        m_horseCounterText.UpdateParameters(m_currentHorseIndex + 1, m_horses.Count);
        bool isFirst = PlayerHorseManager.Instance.GetOwnedHorses().Count == 0;
        m_confirm.Get<HxButton>()!.SetContent(
            new SuperButtonLocalisedText(Words.Of(isFirst ? "choose_horse.confirm" : "choose_horse.ride", horse.HorseName)));
        m_previous.Active = m_next.Active = m_horses.Count > 1;
    }

    /// <summary>The confirm button is selected for keyboard and gamepad.</summary>
    protected override SceneObject? FirstSelected => m_confirm;

    static Box Name()
    {
        var name = Ui.Heading("", TextSize.Display);
        name.Add(new HorseNameUI(name.Get<ASmartText>()!));
        return name;
    }

    static Box About()
    {
        var about = Ui.Text(Words.Of(""), colour: Palette.InkSoft);
        about.Add(new ChoiceAboutUI(about.Get<LocaliseSmartText>()!));
        return about;
    }

    /// <summary>The temperament of the horse and its description.</summary>
    static Box Character()
    {
        var (name, words) = (Ui.Label(Words.Of(""), TextSize.Heading), Ui.Text(Words.Of("")));
        return new("Character")
        {
            new Column { Spacing = Gap.Hair, Alignment = Align.Top, Expands = Axis.Width }, name, words,
            new HorsePrimaryAttributeUI
            {
                AttributeNameText = name.Get<LocaliseSmartText>(), AttributeDescText = words.Get<LocaliseSmartText>(),
            },
        };
    }

    static Box Arrow(string icon, Action clicked, string name, string target)
    {
        var arrow = Ui.IconButton(icon, clicked, name);
        arrow.Add(new LayoutElement { Preferred = new(ArrowSize, ArrowSize) });
        arrow.Add(new HxTutorialTarget(target));
        arrow.Get<HxButton>()!.ForPointersOnly = true;
        return arrow;
    }

    /// <summary>
    /// The arrow keys to the sides show the next horse at once, and those up and down bring the view nearer or farther away. The button to
    /// choose a horse stays selected.
    /// </summary>
    sealed class ChoiceKeys(FTUEChooseHorseScreen screen) : Component, IMove
    {
        public bool OnMove(Side to)
        {
            if (to is Side.Top or Side.Bottom)
            {
                screen.m_view.ComeNear(to == Side.Top ? 1 : -1);
                return true;
            }
            // In languages that are read from right to left, the button for the next horse is on the left.
            var next = ((RectTransform)screen.m_next.Transform).OnScreen.Centre.X > ((RectTransform)Transform).OnScreen.Centre.X
                ? Side.Right : Side.Left;
            screen.ChangeHorseOnClick(to == next ? 1 : -1);
            return true;
        }
    }
}

/// <summary>Shows gender and height.</summary>
sealed class ChoiceAboutUI(LocaliseSmartText text) : Component, IInformationView<HorseModel>
{
    public void Show(HorseModel horse) => text.SetText($"hub.horse.{horse.Gender}", horse.GetFormattedHorseHeight());
}
