using Quorvik.TreeFlowManager;

/// <summary>Shows a new rank in flag chases.</summary>
sealed class FlagChaseLevelUpScreen() : ARaceLevelUpScreen(GameMode.FlagChase, "cheer_flags")
{
    protected override ARaceModel Progress => GameState.Instance.FlagChasesModel;

    [Scene("FlagChaseLevelUpScreen")]
    static void Build(Scene scene) => Add(scene, new FlagChaseLevelUpScreen { OnLoadStab = UiSounds.LevelUp }, "flags.rank_up.body");

    [Tour("FlagChaseLevelUpScreen")]
    static object? OneUp()
    {
        GameState.Instance.FlagChasesModel.SkillLevel = 1;
        return null;
    }

    public static void Launch() => FlowManager.Instance.ReliableTrigger("FlagChaseLevelUpScreen");
}
