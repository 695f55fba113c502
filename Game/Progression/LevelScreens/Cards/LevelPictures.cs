using Quorvik.UI;

/// <summary>The painted background of a level's picture. It is visible immediately; the horse appears when its portrait is ready.</summary>
sealed class LevelPlaceUI<TDef>(RawImage picture) : Component, IInformationView<TDef> where TDef : ILevelDef
{
    /// <summary>The part of the painting that is also behind portraits.</summary>
    static readonly Rect s_part = new(0.26f, 0.08f, 0.48f, 0.77f);

    public void Show(TDef level)
    {
        if (BalancingManager.Get<HorsePortraitTable>().Get(level.HorsePortraitDataID) is not { } layout) return;
        (picture.Picture, picture.Uv) = (PortraitBackgroundImagesDatabase.GetSprite(layout.UIBackgroundID), s_part);
    }
}

/// <summary>Shows the silhouette of a horse for a future level.</summary>
sealed class PlayerLevelStrangerUI(HorsePortraitUI horsePortrait) : Component, IInformationView<PlayerLevelDef>
{
    /// <summary>The horse whose silhouette is used for all levels, in different poses.</summary>
    const string Shape = "hazel";

    public void Show(PlayerLevelDef level)
    {
        if (BalancingManager.Get<HorsePortraitTable>().Get(level.HorsePortraitDataID) is not { } layout) return;
        horsePortrait.Pose = layout.FirstHorsePose;
        if (CustomHorseManager.Instance.GetCustomHorseModel(Shape) is { } horse) horsePortrait.Show(horse);
    }
}
