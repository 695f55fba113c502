/// <summary>The list of closet levels, with the looks of wild horses that each unlocks.</summary>
sealed class ClosetLevelPopup() : ALevelListPopup<ClosetLevelDef>(new ClosetLevelScrollGrid())
{
    protected override string FlowName => "ClosetLevelUpFlow";

    [Scene("ClosetLevelPopup")]
    static void Build(Scene scene) => Add(scene, new ClosetLevelPopup(), "closet_level.header", "closet_level.level_up",
        "ClosetLevelInfoPopup");

    protected override void LaunchLevelUp() => ClosetLevelLevelUpPopup.Launch();
}
