using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The card of an unlocked feature, with a button that opens it.</summary>
sealed class GameFeatureUnlockedCardUI : ScrollGridObject
{
    /// <summary>The trigger that opens each feature; the story is handled separately.</summary>
    static readonly Dictionary<GameFeature, string> s_deepLinkTriggers = new()
    {
        [GameFeature.TimeTrials] = "TimeTrialSelectScreen", [GameFeature.Wardrobe] = "EquipCosmeticsScreen",
        [GameFeature.NPCRacing] = "FlagChaseSelectScreen", [GameFeature.Charms] = "ScoutScreen",
        [GameFeature.DailyMissions] = "DailyMissionsScreen", [GameFeature.Trading] = "TradingScreen",
    };

    readonly RewardFeatureUI m_rewardFeatureUI;
    readonly HxTutorialTarget m_target = new("");
    GameFeature m_feature = GameFeature.Undefined;

    GameFeatureUnlockedCardUI(RewardFeatureUI rewardFeatureUI) => m_rewardFeatureUI = rewardFeatureUI;

    public static SceneObject Build()
    {
        var picture = RewardFeatureUI.Build();
        var card = new GameFeatureUnlockedCardUI(picture.Get<RewardFeatureUI>()!);
        var go = Ui.MainButton(Words.Of("ranchlevel.go"), card.DeepLinkToFeature);
        go.Add(card.m_target);
        return new Box("Feature", Pin.At(Align.Centre, RewardItemUI.Width + Gap.Wide, RewardItemUI.Height + 90))
        {
            card,
            new Column { Spacing = Gap.Base, Alignment = Align.Top },
            picture,
            go,
        };
    }

    public void Init(GameFeature feature)
    {
        m_feature = feature;
        m_target.Owner.Name = $"Go {feature}";
        m_target.SetTargetTag($"Feature.{feature}", isArrayElement: false);
        m_rewardFeatureUI.Init(feature);
    }

    public void DeepLinkToFeature()
    {
        if (m_feature == GameFeature.StoryHub) GoToStoryHub();
        else if (s_deepLinkTriggers.TryGetValue(m_feature, out string? trigger))
            FlowManager.Instance.Trigger(trigger, true, HxFlowManager.TRANSITION_LOADING_SCREEN);
        else Log.Error(LogID.UI, "No Deep Link Trigger for feature {0}", m_feature);
    }

    static void GoToStoryHub()
    {
        if (!HxTutorialManager.Instance.IsFTUEComplete())
            HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.ExploreStoryButton, "");
        StoryHubScreen.Launch(StoryHubScreen.MainStoryline, withLoadingScreen: true);
    }
}
