using Quorvik.Core;

/// <summary>A daily mission with its reward.</summary>
sealed class DailyObjectiveScrollEntryUI : StoryHubObjectiveScrollEntryUI
{
    readonly RewardItemListComposite m_rewardItemListComposite = new();
    readonly SceneObject m_claimButton;
    readonly List<SceneObject> m_claimedUI = [];

    DailyObjectiveScrollEntryUI() => m_claimButton = Ui.MainButton(Words.Of("missions.daily.claim"), ClaimOnClick, "Claim", "gift");

    public static new SceneObject Build()
    {
        var line = new DailyObjectiveScrollEntryUI();
        return line.Line(
            new Box("Reward")
            {
                new LayoutElement { Min = new(180, -1) }, new Column { Alignment = Align.Centre },
                line.m_rewardItemListComposite, RewardLineUI.Build(TextSize.Label),
            },
            line.m_claimButton);
    }

    public override void Init(MissionObjective objective, APlayerTaskMissionObjective? task, State state, bool showSeparator)
    {
        base.Init(objective, task, state, showSeparator);
        if (DailyMissionsManager.GetRewardForObjective(objective.ObjectiveID) is { } reward)
            m_rewardItemListComposite.Show(new(reward, 1, RewardItem.RewardCategory.Normal, excludeAlreadyOwnedItems: false));
        m_claimedUI.SetActive(state == State.Claimed);
        m_claimButton.Active = state == State.Completed;
    }

    public void ClaimOnClick() => DailyMissionRewards.Claim(Objective);

    public override void GoOnClick()
    {
        DailyMissionsManager.Instance.LastSelectedMissionObjective = ObjectiveTask;
        StoryManager.Instance.LastSelectedMissionObjective = null;
        LeadToObjective();
    }

    protected override IEnumerable<SceneObject> FurtherElements()
    {
        var claimed = Note("tick", "missions.daily.claimed", Palette.InkSoft);
        m_claimedUI.Add(claimed);
        return [.. base.FurtherElements(), claimed];
    }
}
