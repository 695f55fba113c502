using Quorvik.TreeFlowManager;

/// <summary>Lists the looks of wild horses that a closet level unlocks, with an example picture.</summary>
sealed class ClosetLevelRewardsPopup : HxWindow<ClosetLevelRewardsPopup.ContextData>
{
    const string LEVEL_REACHED_TEXT = "closet_level.unlocked_for_scouting", FUTURE_LEVEL_TEXT = "closet_level.locked_rewards";

    const int Columns = 4;
    /// <summary>The width of everything except the cards.</summary>
    const float WidthOfRest = 560;

    readonly Box m_title = Ui.PopupTitle(Words.Of("closet_level.rewards", "")), m_subheadingText = Ui.Text(Words.Of(""));
    readonly RewardItemListComposite m_rewardItemListComposite = new();
    readonly ClosetLevelComposite m_closetLevelComposite = new();
    RewardItemScrollGridUI m_cards = null!;
    Box m_card = null!;

    public sealed record ContextData(RewardItemList UnlockedRewards, ClosetLevelDef ClosetLevel);

    [Scene("ClosetLevelRewardsPopup")]
    static void Build(Scene scene)
    {
        var popup = new ClosetLevelRewardsPopup { OnLoadStab = UiSounds.Open };
        var picture = LevelCard.Picture<ClosetLevelDef>(out var portrait);
        scene.AddPopup(popup, popup.m_card = Ui.Popup(popup.m_title,
        [
            new Box("Horse and coats")
            {
                new Row { Spacing = Gap.Wide, Alignment = Align.Centre }, popup.m_closetLevelComposite,
                new ClosetLevelHorsePortraitUI(portrait), HorsePicture.Framed(picture),
                LevelCard.Coats(popup.m_rewardItemListComposite, out popup.m_cards, Columns),
            },
            popup.m_subheadingText,
        ], []));
    }

    public static void Launch(RewardItemList unlockedRewards, ClosetLevelDef closetLevel) =>
        FlowManager.Instance.TriggerWithContext("ClosetLevelRewardsPopup", new ContextData(unlockedRewards, closetLevel));

    [Tour("ClosetLevelRewardsPopup")]
    static object Coats() =>
        new ContextData(new(ClosetXPManager.Instance.GetHorseGachaElementsUnlockedForLevel(8, getCharmExclusive: false)),
        ClosetXPManager.Instance.GetLevelDef(8)!);

    protected override Task Fill(ContextData context)
    {
        bool isReached = ClosetXPManager.Instance.GetClosetLevel() >= context.ClosetLevel.Level;
        m_title.Get<LocaliseSmartText>()!.UpdateParameters(context.ClosetLevel.Level);
        m_subheadingText.Get<LocaliseSmartText>()!.Key = isReached ? LEVEL_REACHED_TEXT : FUTURE_LEVEL_TEXT;
        m_closetLevelComposite.Show(context.ClosetLevel);
        m_rewardItemListComposite.Show(context.UnlockedRewards);
        int columns = Math.Clamp(context.UnlockedRewards.Rewards.Count, 1, Columns);
        m_card.Transform.SizeDelta = m_card.Transform.SizeDelta with { X = WidthOfRest + columns * (RewardItemUI.Width + Gap.Base) };
        return Task.CompletedTask;
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        LevelCard.Deal(m_cards, Context.UnlockedRewards);
    }
}
