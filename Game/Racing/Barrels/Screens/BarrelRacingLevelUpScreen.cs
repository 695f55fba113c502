using Quorvik.TreeFlowManager;

/// <summary>Shows a new rank in barrel races.</summary>
sealed class BarrelRacingLevelUpScreen() : ARaceLevelUpScreen(GameMode.BarrelRacing, "cheer_barrels")
{
    protected override ARaceModel Progress => GameState.Instance.BarrelRacingModel;

    [Scene("BarrelRacingLevelUpScreen")]
    static void Build(Scene scene) => Add(scene, new BarrelRacingLevelUpScreen { OnLoadStab = UiSounds.LevelUp }, "barrels.rank_up.body");

    [Tour("BarrelRacingLevelUpScreen")]
    static object? OneUp()
    {
        GameState.Instance.BarrelRacingModel.SkillLevel = 1;
        return null;
    }

    public static void Launch() => FlowManager.Instance.ReliableTrigger("BarrelRacingLevelUpScreen");
}
