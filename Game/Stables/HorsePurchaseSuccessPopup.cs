using Quorvik.TreeFlowManager;

/// <summary>Shows a horse that was just bought, and whether a stall came with it.</summary>
sealed class HorsePurchaseSuccessPopup : HxWindow<HorsePurchaseSuccessPopup.ContextData>
{
    readonly HorseModelComposite m_horseComposite = new();
    readonly Box m_stallUI = new("Stall")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, Ui.Icon("stall", 48), Ui.Text(Words.Of("stables.purchased.stall")),
    };

    public readonly record struct ContextData(HorseModel Horse, bool StallIncluded);

    [Scene("HorsePurchaseSuccessPopup")]
    static void Build(Scene scene)
    {
        var popup = new HorsePurchaseSuccessPopup();
        scene.AddPopup(popup, Ui.Popup("stables.purchased.title",
            [popup.m_horseComposite.Picture(), popup.m_stallUI], [Ui.MainButton(Words.Of("BUTTON_OK"), popup.Close, "OK")]));
    }

    [Tour("HorsePurchaseSuccessPopup")]
    static object Horse() => new ContextData(PlayerHorseManager.Instance.GetCurrentRidingHorse()!, StallIncluded: true);

    public static void Launch(HorseModel horse, bool stallIncluded) =>
        FlowManager.Instance.ReliableTriggerWithContext("HorsePurchaseSuccessPopup", new ContextData(horse, stallIncluded));

    protected override Task Fill(ContextData context)
    {
        m_horseComposite.Show(context.Horse);
        m_stallUI.Active = context.StallIncluded;
        UiSounds.Play(UiSounds.Reward);
        return Task.CompletedTask;
    }
}
