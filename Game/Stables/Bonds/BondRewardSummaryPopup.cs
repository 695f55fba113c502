using Quorvik.TreeFlowManager;
using static BondingManager;

/// <summary>Shows all rewards of a bond level.</summary>
sealed class BondRewardSummaryPopup : HxWindow<BondRewardSummaryPopup.ContextData>
{
    readonly HorseBondLevelComposite m_bondLevelComposite = new();
    readonly Box m_titleText = Ui.PopupTitle(Words.Of("horse.bond", 1));

    public readonly record struct ContextData(SelectedHorseBondLevelData BondLevelData);

    [Scene("BondRewardSummaryPopup")]
    static void Build(Scene scene)
    {
        var popup = new BondRewardSummaryPopup();
        var xp = Ui.Text(Words.Of(""), TextSize.Small, colour: Palette.InkSoft);
        var none = Ui.Text(Words.Of("bonding.card.nothing"));
        var card = Ui.Popup(popup.m_titleText,
            [xp, BondRewardCardList.Build((int)BondRewardType.Count, 110, 180, isPreview: true, out _), none],
            [Ui.Button(Words.Of("BUTTON_BACK"), popup.Close, "Back")], Ui.Narrow);
        card.Add(new HorseBondXPUI(xp.Get<LocaliseSmartText>()!));
        card.Add(new HorseBondRewardGroupUI(none, null, null, null));
        card.Add(popup.m_bondLevelComposite);
        scene.AddPopup(popup, card);
    }

    [Tour("BondRewardSummaryPopup")]
    static object Third() => new ContextData(new(PlayerHorseManager.Instance.GetCurrentRidingHorse()!,
        BalancingManager.Get<BondLevelDefTable>().GetLevelDef(8)!));

    public static void LaunchPopup(SelectedHorseBondLevelData bondLevelData) =>
        FlowManager.Instance.TriggerWithContext("BondRewardSummaryPopup", new ContextData(bondLevelData));

    protected override Task Fill(ContextData context)
    {
        Refresh();
        return Task.CompletedTask;
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        Refresh();
    }

    void Refresh()
    {
        m_titleText.Get<LocaliseSmartText>()!.UpdateParameters(Context.BondLevelData.BondLevelDef.Level);
        m_bondLevelComposite.Show(Context.BondLevelData);
    }
}
