using Quorvik.UI;

/// <summary>The painted place of a level's picture. It is there at once; the horse comes when she has been photographed.</summary>
sealed class LevelPlaceUI<TDef>(RawImage picture) : Component, IInformationView<TDef> where TDef : ILevelDef
{
    /// <summary>The middle of a painting, as a portrait shows it.</summary>
    static readonly Rect s_part = new(0.26f, 0.08f, 0.48f, 0.77f);

    public void Show(TDef level)
    {
        if (BalancingManager.Get<HorsePortraitTable>().Get(level.HorsePortraitDataID) is not { } layout) return;
        (picture.Picture, picture.Uv) = (PortraitBackgroundImagesDatabase.GetSprite(layout.UIBackgroundID), s_part);
    }
}

/// <summary>Somebody waits in the light of a level that is still to come. Who she is shows when it is reached.</summary>
sealed class PlayerLevelStrangerUI(HorsePortraitUI horsePortrait) : Component, IInformationView<PlayerLevelDef>
{
    /// <summary>All strangers have the shape of this horse: only their poses differ.</summary>
    const string Shape = "hazel";

    public void Show(PlayerLevelDef level)
    {
        if (BalancingManager.Get<HorsePortraitTable>().Get(level.HorsePortraitDataID) is not { } layout) return;
        horsePortrait.Pose = layout.FirstHorsePose;
        if (CustomHorseManager.Instance.GetCustomHorseModel(Shape) is { } horse) horsePortrait.Show(horse);
    }
}
