/// <summary>Explains the player level.</summary>
sealed class PlayerLevelInfoPopup : HxWindow
{
    [Scene("PlayerLevelInfoPopup")]
    static void Build(Scene scene) => scene.AddPopup(new PlayerLevelInfoPopup(),
        LevelCard.Info("ranchlevel", static text => new MenuFramePlayerLevelUI(text), "rider", "gift", "map"));
}

/// <summary>Explains the closet level.</summary>
sealed class ClosetLevelInfoPopup : HxWindow
{
    [Scene("ClosetLevelInfoPopup")]
    static void Build(Scene scene) => scene.AddPopup(new ClosetLevelInfoPopup(),
        LevelCard.Info("closet_level", static text => new MenuFrameClosetLevelUI(text), "hanger", "horse", "jacket"));
}
