/// <summary>All levels of the wardrobe, and the horses that each brings into the valley.</summary>
sealed class ClosetLevelPopup() : ALevelListPopup<ClosetLevelDef>(new ClosetLevelScrollGrid())
{
    protected override string FlowName => "ClosetLevelUpFlow";

    [Scene("ClosetLevelPopup")]
    static void Build(Scene scene) => Add(scene, new ClosetLevelPopup(), "closet_level.header", "ClosetLevelInfoPopup");

    protected override void LaunchLevelUp() => ClosetLevelLevelUpPopup.Launch();
}
