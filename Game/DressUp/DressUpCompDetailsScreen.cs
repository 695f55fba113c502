using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Details of a style show, before the player dresses for it.</summary>
sealed class DressUpCompDetailsScreen : HxWindow
{
    const float PaperWidth = 560, PosterWidth = 420, PosterFrame = 12, AboutWidth = 1000;

    readonly DressUpCompDefComposite m_compDefComposite = new();
    readonly CurrentDressUpComposite m_currentCompComposite = new();
    readonly NPCChallengerDataComposite m_npcChallengerDataComposite = new();
    readonly NPCChallengerStarGoalUI m_challengerStarsUI;
    /// <summary>The reward of a challenger for reaching the required stars.</summary>
    readonly RewardItemListComposite m_promised = new();
    readonly RewardItemScrollGridUI m_rewards;
    readonly Box m_errorTextUI, m_enter, m_trim = DressUpCards.Trim();
    readonly LocaliseSmartText m_errorText;

    DressUpCompDetailsScreen()
    {
        Rewards = RewardItemScrollGridUI.Build(out m_rewards);
        Challenge = new("Challenge", active: false)
        {
            Skin.Surface("row"), new Row { Padding = Gap.Base, Spacing = Gap.Roomy, Alignment = Align.Centre },
            Ui.Icon("trophy", 48), NPCChallengerStarGoalUI.Build(out m_challengerStarsUI),
            new Box("Promised") { new Row { Alignment = Align.Centre }, m_promised, RewardLineUI.Build(TextSize.Heading) },
        };
        var error = Ui.Text(Words.Of("dress_up.no_horses_available"));
        m_errorText = error.Get<LocaliseSmartText>()!;
        m_errorTextUI = new("No horse", active: false)
        {
            Skin.Surface("mat", "straw"), new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
            Ui.Icon("unavailable", 36), error,
        };
        m_enter = Ui.MainButton(Words.Of("dress_up.details.enter"), ContinueOnClick, "Enter", "hanger");
        m_enter.Add(new LayoutElement { Min = new(340, 76) });
    }

    Box Rewards { get; }
    Box Challenge { get; }

    [Scene("DressUpCompDetailsScreen")]
    static void Build(Scene scene)
    {
        var screen = new DressUpCompDetailsScreen { MenuFrameState = RaceFrame.AroundChoice };
        var name = Ui.Heading(Words.Of(""), TextSize.Display);
        name.Add(new DressUpCompNameUI(name.Get<LocaliseSmartText>()!));
        var about = Ui.Text("");
        about.Add(new DressUpCompDescUI(about.Get<ASmartText>()!) { IncludeFooter = true });
        var story = DressUpCards.Badge("missions", "dress_up.select.story");
        scene.AddPage(screen, "dress_up.title", Ui.Page(
        [
            new Box("Sides")
            {
                new LayoutElement { Flexible = new(1, 1) }, new Row { Spacing = Gap.Wide, Alignment = Align.Left, Expands = Axis.Height },
                screen.m_compDefComposite, screen.m_currentCompComposite, screen.m_npcChallengerDataComposite,
                Picture(screen.m_trim, story),
                new NPCChallengerUIToggler { ChallengerObjects = [screen.Challenge] },
                new DressUpCompTypeSwapperUI { SubCompObjects = [screen.m_trim] }, new DressUpCustomCompUI { CustomUI = [story] },
                new Box("About")
                {
                    new LayoutElement { Flexible = new(1, 1) },
                    new Column { Spacing = Gap.Tight, Alignment = Align.Centre, Expands = Axis.Width },
                    name, Ui.NoWider(AboutWidth, about),
                    DressUpCompDefTagsUI.Build(), DressUpCompSubmitDurationUI.Build(), screen.Challenge,
                    new Box("Pay")
                    {
                        new Column { Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
                        Ui.Text(Words.Of("dress_up.details.pay"), TextSize.Small, colour: Palette.InkSoft), screen.Rewards,
                    },
                    Ui.Buttons(screen.m_errorTextUI, screen.m_enter),
                },
            },
        ]));
    }

    /// <summary>Selects a competition as if its card had been pressed; used by the first hour and the tour.</summary>
    internal static T Choose<T>(string compID, T context)
    {
        DressUpCompManager.Instance.OnBeginEvent(BalancingManager.Get<DressUpCompDefTable>().Get(compID)!, isSubComp: false);
        return context;
    }

    [Tour("DressUpCompDetailsScreen", From = "DressUpCompSelectScreen")]
    static object? Festive() => Choose<object?>("festive_pair_middle", null);

    public void ContinueOnClick()
    {
        if (DressUpCompManager.Instance.CurrentlySelectedDressUpComp is not { CompDef: var comp }) return;
        DressUpCompDressUpScreen.Launch(comp.CompType == DressUpCompType.AvatarOnly ? ASelectCosmeticsScreen.EquipMode.Avatar
            : ASelectCosmeticsScreen.EquipMode.Horse, null);
    }

    protected override SceneObject? FirstSelected => m_enter.Get<HxButton>() is { Interactable: true } ? m_enter : null;

    protected override async Task OnShow(FlowContext context)
    {
        var comps = DressUpCompManager.Instance;
        if (comps.CurrentlySelectedDressUpComp is not { } selected) return;
        OptionalMusicOverride = DressUpCards.MusicOf(selected.IsSubComp);
        await base.OnShow(context);
        m_currentCompComposite.Show(selected);
        m_compDefComposite.Show(selected.CompDef);
        ShowChallenge(selected.CompDef);
        m_rewards.Show(comps.GetRewardListForTarget(selected.CompDef, selected.IsSubComp));
        m_rewards.SkipTweenAnimation();
        string? error = selected.CompDef.CompType == DressUpCompType.AvatarOnly ? null
            : comps.GetHorsesAvailableToSubmit().Count == 0 ? "dress_up.no_horses_available"
            : comps.GetHorsesThatCanBeSubmittedToCurrentComp().Count == 0 ? "dress_up.no_horses_meet_required_tags" : null;
        m_enter.Get<HxButton>()!.Interactable = error == null;
        m_errorTextUI.Active = error != null;
        if (error != null) m_errorText.Key = error;
    }

    protected override Task OnGainFocus(FlowContext context)
    {
        if (DressUpCompManager.Instance.CurrentlySelectedDressUpComp is { } selected)
            NPCChallengerManager.Instance.TrySetBackOverride(GameMode.StyleEvent, selected.CompDef.ID);
        return base.OnGainFocus(context);
    }

    protected override Task OnLostFocus(FlowContext context)
    {
        if (DressUpCompManager.Instance.CurrentlySelectedDressUpComp is { } selected)
            NPCChallengerManager.Instance.ClearBackOverride(GameMode.StyleEvent, selected.CompDef.ID);
        return base.OnLostFocus(context);
    }

    void ShowChallenge(DressUpCompDef comp)
    {
        var challengers = NPCChallengerManager.Instance;
        var challenge = challengers.GetCurrentChallenge(GameMode.StyleEvent, comp.ID);
        m_npcChallengerDataComposite.Show(challenge);
        m_promised.Show(challenge != null ? challengers.GetRewardsForCurrentChallenge() : new());
        m_challengerStarsUI.ShowImmediate(0, challenge?.StarGoal ?? 0);
    }

    static Box Picture(Box trim, Box story)
    {
        var poster = new PosterUI { ProfileSize = PortraitSizes.Poster };
        return new("Picture")
        {
            Skin.Surface("card"), new LayoutElement { Min = new(PaperWidth, -1), Flexible = new(0, 1) },
            new Box("Inside", Pin.Fill(8))
            {
                new LayoutElement { LeaveOut = true }, new RectMask(), DressUpCompBGImageUI.Build(Pin.Fill(0)),
                new Box("Photograph", Pin.At(Align.Centre, PosterWidth + 2 * PosterFrame, PosterWidth * 4 / 3 + 2 * PosterFrame))
                {
                    Skin.Surface("card"), new Box("Poster", Pin.Fill(PosterFrame)) { poster },
                },
                story,
            },
            trim, new DressUpCompCardPosterUI(poster),
        };
    }
}
