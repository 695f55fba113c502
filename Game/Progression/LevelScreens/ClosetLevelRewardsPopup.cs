using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>What wild horses may look like from a closet level on.</summary>
sealed class ClosetLevelRewardsPopup : HxWindow<ClosetLevelRewardsPopup.ContextData>
{
    const string LEVEL_REACHED_TEXT = "closet_level.unlocked_for_scouting", FUTURE_LEVEL_TEXT = "closet_level.locked_rewards";

    readonly Box m_title = Ui.PopupTitle(Words.Of("closet_level.rewards", "")), m_subheadingText = Ui.Text(Words.Of(""));
    readonly RewardItemListComposite m_rewardItemListComposite = new();
    RewardItemScrollGridUI m_cards = null!;

    public sealed record ContextData(RewardItemList UnlockedRewards, ClosetLevelDef ClosetLevel);

    [Scene("ClosetLevelRewardsPopup")]
    static void Build(Scene scene)
    {
        var popup = new ClosetLevelRewardsPopup { OnLoadStab = UiSounds.Open };
        scene.AddPopup(popup, Ui.Popup(popup.m_title,
            [popup.m_subheadingText, LevelCard.Coats(popup.m_rewardItemListComposite, out popup.m_cards)], [], 1140));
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
        m_rewardItemListComposite.Show(context.UnlockedRewards);
        return Task.CompletedTask;
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        LevelCard.Deal(m_cards, Context.UnlockedRewards);
    }
}
