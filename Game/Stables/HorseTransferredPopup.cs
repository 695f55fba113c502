using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Says that a horse has moved to another stall, and offers to go there.</summary>
sealed class HorseTransferredPopup : HxWindow<HorseTransferredPopup.ContextData>
{
    readonly HorseModelComposite m_horseComposite = new();
    readonly Box m_titleText = Ui.PopupTitle(Words.Of("stables.transferred_popup.to_stables.title"));
    readonly Box m_descText = Ui.Text(Words.Of("")), m_continueButton;

    public enum TransferDestination { Rehab, Stables }

    public readonly record struct ContextData(HorseModel Horse, TransferDestination Destination);

    HorseTransferredPopup() => m_continueButton =
        Ui.MainButton(Words.Of("stables.transferred_popup.to_stables.button"), ContinueOnClick, "Continue", "stall");

    [Scene("HorseTransferredPopup")]
    static void Build(Scene scene)
    {
        var popup = new HorseTransferredPopup();
        scene.AddPopup(popup, Ui.Popup(popup.m_titleText, [popup.m_horseComposite.Picture(), popup.m_descText],
            [Ui.Button(Words.Of("BUTTON_BACK"), popup.Close, "Back"), popup.m_continueButton]));
    }

    [Tour("HorseTransferredPopup")]
    static object Horse() => new ContextData(PlayerHorseManager.Instance.GetCurrentRidingHorse()!, TransferDestination.Stables);

    public static void Launch(HorseModel horse, TransferDestination destination)
    {
        var context = new ContextData(horse, destination);
        if (FlowManager.Instance.IsTransitioning) FlowManager.Instance.EnqueueTriggerWithContext("HorseTransferredPopup", context);
        else FlowManager.Instance.TriggerWithContext("HorseTransferredPopup", context);
    }

    public void ContinueOnClick()
    {
        Close();
        long horse = Context.Horse.ID;
        switch (Context.Destination)
        {
            case TransferDestination.Rehab: GoTo("HorseRehabScreen", new HorseRehabScreen.ContextData(horse)); break;
            case TransferDestination.Stables: GoTo("StablesScreen", new StablesScreen.ContextData(horse)); break;
            default: LogUnknownDestination(); break;
        }
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        Focus.Select(m_continueButton);
    }

    protected override Task Fill(ContextData context)
    {
        m_horseComposite.Show(context.Horse);
        if (!Enum.IsDefined(context.Destination))
        {
            LogUnknownDestination();
            return Task.CompletedTask;
        }
        string key = context.Destination == TransferDestination.Rehab ? "stables.transferred_popup.to_rehab"
            : "stables.transferred_popup.to_stables";
        m_titleText.Get<LocaliseSmartText>()!.Key = $"{key}.title";
        m_descText.Get<LocaliseSmartText>()!.SetText(Words.InTurn($"{key}.desc"), context.Horse.HorseName);
        m_continueButton.Get<HxButton>()!.SetContent(new SuperButtonLocalisedText($"{key}.button"));
        return Task.CompletedTask;
    }

    void GoTo<T>(string screen, T context) =>
        EnqueueTriggerWithContext(screen, context, true, HxFlowManager.TRANSITION_LOADING_SCREEN);

    void LogUnknownDestination() => Log.Error(LogID.UI, "Unhandled horse transfer destination: {0}", Context.Destination);
}
