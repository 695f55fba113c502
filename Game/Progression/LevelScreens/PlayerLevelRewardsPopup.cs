using Quorvik.TreeFlowManager;

/// <summary>Lists the rewards of a player level.</summary>
sealed class PlayerLevelRewardsPopup : HxWindow<PlayerLevelRewardsPopup.ContextData>
{
    const float Width = 1100, Height = 650;

    readonly Box m_title = Ui.PopupTitle(Words.Of("ranchlevel.rewards", ""));
    GroupedRewardScrollGrid m_groupedRewardScrollGrid = null!;

    public sealed record ContextData(PlayerLevelDef PlayerLevel);

    [Scene("PlayerLevelRewardsPopup")]
    static void Build(Scene scene)
    {
        var popup = new PlayerLevelRewardsPopup { OnLoadStab = UiSounds.Open };
        var rewards = GroupedRewardScrollGrid.Build(out popup.m_groupedRewardScrollGrid);
        rewards.Add(new LayoutElement { Preferred = new(Width, Height) });
        scene.AddPopup(popup, Ui.Popup(popup.m_title, [rewards], [], Width));
    }

    public static void Launch(PlayerLevelDef level) =>
        FlowManager.Instance.TriggerWithContext("PlayerLevelRewardsPopup", new ContextData(level));

    [Tour("PlayerLevelRewardsPopup")]
    static object ManyThings() => new ContextData(PlayerXPManager.Instance.GetLevelDef(11)!);

    protected override Task Fill(ContextData context)
    {
        int level = context.PlayerLevel.Level;
        m_title.Get<LocaliseSmartText>()!.UpdateParameters(level);
        var groups = PlayerXPManager.Instance.GetRewardGroupForPlayerLevel(level);
        foreach (var group in groups)
            if (group.Rewards[0].RewardItem != null) group.Rewards.Sort(ByRarity);
        m_groupedRewardScrollGrid.Init(groups);
        return Task.CompletedTask;
    }

    /// <summary>Sorts by rarity, rarest first.</summary>
    static int ByRarity(GroupedRewardScrollGrid.ScrollEntry one, GroupedRewardScrollGrid.ScrollEntry other)
    {
        int byRarity = other.RewardItem!.Rarity.CompareTo(one.RewardItem!.Rarity);
        return byRarity != 0 ? byRarity : string.CompareOrdinal(one.RewardItem.SortName, other.RewardItem.SortName);
    }
}
