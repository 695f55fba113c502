using Quorvik.TreeFlowManager;

/// <summary>The list of player levels, with pictures of the player's own horses.</summary>
sealed class PlayerLevelPopup() : ALevelListPopup<PlayerLevelDef>(new PlayerLevelScrollGrid())
{
    bool m_isLevelingUp;

    protected override string FlowName => "PlayerLevelUpFlow";

    [Scene("PlayerLevelPopup")]
    static void Build(Scene scene) => Add(scene, new PlayerLevelPopup(), "ranchlevel.header", "ranchlevel.level_up",
        "PlayerLevelInfoPopup");

    protected override void LaunchLevelUp() => PlayerLevelLevelUpPopup.Launch();

    protected override Task OnLostFocus(FlowContext context)
    {
        m_isLevelingUp = IsLevelUpPending;
        return base.OnLostFocus(context);
    }

    protected override void RefreshAfterLevelUp()
    {
        bool hasLeveledUp = m_isLevelingUp;
        m_isLevelingUp = false;
        if (!hasLeveledUp || !GameFeatureUnlockManager.TryLaunchGameFeatureUnlockedPopup()) base.RefreshAfterLevelUp();
    }
}
