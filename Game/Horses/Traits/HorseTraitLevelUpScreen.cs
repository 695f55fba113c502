using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Celebrates the new level of a trait: the horse moves, and the new stud lights up.</summary>
sealed class HorseTraitLevelUpScreen : HxWindow<HorseTraitLevelUpScreen.ContextData>
{
    const float Width = 1180;

    readonly HorseModelComposite m_horseComposite = new();
    readonly Box m_title = Ui.PopupTitle("");
    HorseTraitLevelUpUI m_traitLevelUpUI = null!;

    public sealed record ContextData(PlayerHorseModel Horse, int TraitIndex);

    [Scene("HorseTraitLevelUpScreen")]
    static void Build(Scene scene)
    {
        var screen = new HorseTraitLevelUpScreen { OnLoadStab = UiSounds.TraitLevelUp };
        scene.AddPopup(screen, Ui.Popup(screen.m_title,
        [
            new Box("Moment")
            {
                screen.m_horseComposite, new Row { Spacing = Gap.Roomy, Alignment = Align.Centre }, HorsePicture.Live(new(520, 480)),
                HorseTraitLevelUpUI.Build(out screen.m_traitLevelUpUI),
            },
        ], [Ui.MainButton(Words.Of("core.continue"), screen.ContinueOnClick, "Continue")], Width));
    }

    [Tour("HorseTraitLevelUpScreen")]
    static object First()
    {
        var horse = HorseTraitsPopup.Talented();
        horse.Traits[0].TraitLevel = 2;
        return new ContextData(horse, 0);
    }

    public static void Launch(PlayerHorseModel horse, int traitIndex) =>
        FlowManager.Instance.ReliableTriggerWithContext("HorseTraitLevelUpScreen", new ContextData(horse, traitIndex));

    public void ContinueOnClick() => Trigger("Close", true, HxFlowManager.TRANSITION_LOADING_SCREEN);

    protected override bool IsForReading => true;

    protected override Task Fill(ContextData context)
    {
        m_title.Get<ASmartText>()!.Text = SmartTextParser.Escape(context.Horse.HorseName);
        m_horseComposite.Show(context.Horse);
        m_traitLevelUpUI.Init(context.Horse.Traits[context.TraitIndex]);
        return Task.CompletedTask;
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        if (Stage.Exists) Stage.Instance.Perform("Toss");
        m_traitLevelUpUI.Celebrate();
    }
}
